import { melting } from '../../../src/game/targets/frozenShell.ts';

export default melting('Fishing_fish_404_ele1');
