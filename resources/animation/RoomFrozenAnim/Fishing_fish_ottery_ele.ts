import { freezing } from '../../../src/game/targets/frozenShell.ts';

export default freezing('Fishing_fish_ottery_ele');
