import { melting } from '../../../src/game/targets/frozenShell.ts';

export default melting('Fishing_fish_303_1_ele1');
