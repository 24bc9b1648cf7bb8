import { frozenShell } from '../../../../src/game/targets/frozenShell.ts';

export default frozenShell('Fishing_fish_ottery_ele', 270, 130);
