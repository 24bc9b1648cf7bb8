import { breakingOut } from '../../../src/game/cannon/powerUp.ts';

export default breakingOut('PowerUp_Plane_Yellow_appear');
