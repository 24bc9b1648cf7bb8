import { powerUp } from '../../../src/game/cannon/powerUp.ts';
import fire from '../../animation/PowerUp_Plane_Blue_action/PowerUp_Plane_Blue.ts';
import appear from '../../animation/PowerUp_Plane_Blue_action/PowerUp_Plane_Blue_Appear.ts';
import loop from '../../animation/PowerUp_Plane_Blue_action/PowerUp_Plane_Blue_Loop.ts';

export default powerUp(
  {
    appear: 'PowerUp_Plane_Blue_Appear',
    loop: 'PowerUp_Plane_Blue_Loop',
    fire: 'PowerUp_Plane_Blue',
    shots: 5,
  },
  [fire, appear, loop],
);
