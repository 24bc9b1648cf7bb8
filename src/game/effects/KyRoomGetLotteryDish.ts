import {
  Component,
  call,
  delay,
  easeIn,
  easeOut,
  type SceneNode,
  scaleTo,
  sequence,
} from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import type { ActionLabel } from '../../framework/panels/ActionLabel.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { playSound } from '../core/shortcuts.ts';

const COUNT_SECONDS = 2;
const HOLD_SECONDS = 3;

/** Shows how many tickets a target has paid. The number counts up, slightly above the center of the screen. */
export class KyRoomGetLotteryDish extends Component {
  static override readonly className: string = 'KyRoomGetLotteryDish';

  // set by the template
  lotteryNumLabel!: ActionLabel;
  lotteryNumLayout!: SceneNode;

  override onAdded() {
    const { designResolutionSize, fixResolutionSize } = KyAppDefine;
    this.node.setPosition(designResolutionSize.width / 2, 0.55 * fixResolutionSize.height);
    this.node.scale = 0;
  }

  /** Counts up from 0 to `nTickets`. */
  RunScrollActionNow(nTickets: number) {
    const { node, lotteryNumLabel } = this;
    playSound(DuDoreingResPath.Sound_Wheel);
    node.stopAllActions();
    node.active = true;
    node.scale = 0;
    lotteryNumLabel.RunScrollNumAction(COUNT_SECONDS, 0, nTickets);
    node.runAction(
      sequence(
        scaleTo(0.12, 1.1, 1.1, easeOut),
        scaleTo(0.1, 1),
        delay(COUNT_SECONDS),
        // shows the final number, because slow devices may not have reached it yet
        call(() => {
          lotteryNumLabel.durationNum = 0;
          lotteryNumLabel.text = nTickets;
        }),
        delay(HOLD_SECONDS - COUNT_SECONDS),
        scaleTo(0.1, 1.1),
        scaleTo(0.12, 0, 0, easeIn),
        call(() => {
          node.active = false;
        }),
      ),
    );
  }
}
