import { blazing } from '../../../src/game/cannon/powerUp.ts';

export default blazing('PowerUp_Plane_Blue_Loop');
