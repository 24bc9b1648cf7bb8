import { powerUp } from '../../../src/game/cannon/powerUp.ts';
import fire from '../../animation/PowerUp_Plane_Yellow_action/PowerUp_Plane_Yellow.ts';
import appear from '../../animation/PowerUp_Plane_Yellow_action/PowerUp_Plane_Yellow_appear.ts';
import loop from '../../animation/PowerUp_Plane_Yellow_action/PowerUp_Plane_Yellow_Loop.ts';

export default powerUp(
  {
    appear: 'PowerUp_Plane_Yellow_appear',
    loop: 'PowerUp_Plane_Yellow_Loop',
    fire: 'PowerUp_Plane_Yellow',
    shots: 6,
  },
  [fire, appear, loop],
);
