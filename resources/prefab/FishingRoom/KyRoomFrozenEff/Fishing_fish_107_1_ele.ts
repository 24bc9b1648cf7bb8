import { frozenShell } from '../../../../src/game/targets/frozenShell.ts';

export default frozenShell('Fishing_fish_107_1_ele', 140, 136);
