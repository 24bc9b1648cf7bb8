import { frozenShell } from '../../../../src/game/targets/frozenShell.ts';

export default frozenShell('Fishing_fish_207_1_ele', 236, 236);
