import { frozenShell } from '../../../../src/game/targets/frozenShell.ts';

export default frozenShell('Fishing_fish_402_ele', 580, 520);
