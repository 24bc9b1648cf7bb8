import { frozenShell } from '../../../../src/game/targets/frozenShell.ts';

export default frozenShell('Fishing_fish_403_ele', 540, 540);
