import { melting } from '../../../src/game/targets/frozenShell.ts';

export default melting('Fishing_fish_402_ele1');
