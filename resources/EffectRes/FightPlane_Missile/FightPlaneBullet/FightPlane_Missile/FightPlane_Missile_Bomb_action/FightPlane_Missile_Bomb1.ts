import type { Clip } from '../../../../../../src/engine/index.ts';
import explosion from './FightPlane_Missile_Bomb.ts';

export default (): Clip => ({ ...explosion(), name: 'FightPlane_Missile_Bomb1', speed: 0.6 });
