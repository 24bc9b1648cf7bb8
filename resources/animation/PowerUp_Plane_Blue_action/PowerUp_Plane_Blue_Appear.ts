import { breakingOut } from '../../../src/game/cannon/powerUp.ts';

export default breakingOut('PowerUp_Plane_Blue_Appear');
