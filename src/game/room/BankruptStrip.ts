import {
  Component,
  call,
  fadeTo,
  forever,
  moveTo,
  opacityAtOnce,
  positionAtOnce,
  type SceneNode,
  sequence,
  together,
} from '../../engine/index.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';

/** Seconds that a light takes from the inner to the outer end of the strip. */
const CYCLE_SECONDS = 1.5;
const [INNER, OUTER] = [80, 157];

/** Strip that tells players that they can't afford a shot. On both sides, lights move outwards. */
export class BankruptStrip extends Component {
  static override readonly className: string = 'BankruptStrip';

  // set by the template: three lights on each side
  bankruptEffArrL: SceneNode[] = [];
  bankruptEffArrR: SceneNode[] = [];

  show() {
    this.hide();
    this.node.active = true;
    KyAnimationUtils.ScaleToShow11(
      this.node,
      0,
      call(() => {
        for (const [order, light] of this.bankruptEffArrL.entries()) run(light, order, -1);
        for (const [order, light] of this.bankruptEffArrR.entries()) run(light, order, 1);
      }),
    );
  }

  hide() {
    this.node.active = false;
    this.node.stopAllActions();
    for (const light of [...this.bankruptEffArrL, ...this.bankruptEffArrR]) {
      light.stopAllActions();
      light.active = false;
    }
  }
}

/** Lets a light move outwards again and again. `order` is its place among the three lights on its side: 0, 1 or 2. */
function run(light: SceneNode, order: number, side: -1 | 1) {
  const way = order / 3;
  const start = side * Math.round(INNER + (OUTER - INNER) * way);
  const startOpacity = 255 * (1 - way);
  light.active = true;
  light.setPosition(start, 0);
  light.opacity = startOpacity;
  const out = CYCLE_SECONDS * (1 - way);
  const back = CYCLE_SECONDS * way;
  light.runAction(
    forever(
      sequence(
        together(moveTo(out, side * OUTER, 0), fadeTo(out, 0)),
        positionAtOnce(side * INNER, 0),
        opacityAtOnce(255),
        together(moveTo(back, start, 0), fadeTo(back, startOpacity)),
      ),
    ),
  );
}
