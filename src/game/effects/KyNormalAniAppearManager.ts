import { ClipPlayer, Component } from '../../engine/index.ts';

export enum KyGunViolentEffectAnimationStatus {
  ENUM_STATS_APPEAR,
  ENUM_STATS_LOOP,
  ENUM_STATS_DISAPPEAR,
  ENUM_STATS_STOP,
}
const { ENUM_STATS_APPEAR, ENUM_STATS_LOOP, ENUM_STATS_DISAPPEAR, ENUM_STATS_STOP } =
  KyGunViolentEffectAnimationStatus;

/** Shows its node with one clip, loops another, and hides the node with the first clip played backwards. */
export class KyNormalAniAppearManager extends Component {
  static override readonly className: string = 'KyNormalAniAppearManager';

  // set by the template
  animationAppearName = '';
  animationLoopName = '';
  /** True if the node is deactivated after it has disappeared. */
  needHideNode = true;

  animationStatus = ENUM_STATS_STOP;
  /** Called at the end of every `HideEffect` until the next `ShowEffect`. */
  hideCallback: (() => void) | undefined;

  get animationNode() {
    return this.node.getComponent(ClipPlayer) as ClipPlayer;
  }

  ShowEffect(callback?: () => void) {
    this.node.active = true;
    this.hideCallback = callback;
    this.animationStatus = ENUM_STATS_APPEAR;
    this.#play('once', () => this.HandleChangeToLoopAnimation());
  }

  /** With `reverse`, plays the first clip backwards before hiding the node. */
  HideEffect(reverse = false) {
    this.animationStatus = ENUM_STATS_DISAPPEAR;
    if (reverse) this.#play('backwards', () => this.HandleHideEffectOver());
    else this.HandleHideEffectOver();
  }

  /** Plays the first clip and calls `over` at its end. The end of an earlier clip then has no effect anymore. */
  #play(mode: 'once' | 'backwards', over: () => void) {
    this.animationNode.events.off('finished');
    this.animationNode.events.once('finished', over);
    this.animationNode.play(this.animationAppearName, { mode });
  }

  HandleChangeToLoopAnimation() {
    this.animationStatus = ENUM_STATS_LOOP;
    this.animationNode.play(this.animationLoopName, { mode: 'loop' });
  }

  HandleHideEffectOver() {
    this.animationStatus = ENUM_STATS_STOP;
    this.animationNode.events.off('finished');
    this.animationNode.stop();
    if (this.needHideNode) this.node.active = false;
    this.hideCallback?.();
  }
}
