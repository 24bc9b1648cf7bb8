import { blazing } from '../../../src/game/cannon/powerUp.ts';

export default blazing('PowerUp_Plane_Yellow_Loop');
