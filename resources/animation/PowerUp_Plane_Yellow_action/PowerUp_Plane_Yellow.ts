import { roaring } from '../../../src/game/cannon/powerUp.ts';

export default roaring('PowerUp_Plane_Yellow');
