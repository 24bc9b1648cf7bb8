import { ClipPlayer, Component } from '../../engine/index.ts';

export enum KyGunViolentEffectAnimationStatus {
  ENUM_STATS_APPEAR,
  ENUM_STATS_LOOP,
  ENUM_STATS_DISAPPEAR,
  ENUM_STATS_STOP,
}
const { ENUM_STATS_APPEAR, ENUM_STATS_LOOP, ENUM_STATS_DISAPPEAR, ENUM_STATS_STOP } =
  KyGunViolentEffectAnimationStatus;

/**
 * Plays one animation to show its node, then loops a second one. Can play the first clip backwards to hide the node.
 */
export class KyNormalAniAppearManager extends Component {
  static override readonly className: string = 'KyNormalAniAppearManager';

  // set by the template
  animationAppearName = '';
  animationLoopName = '';
  /** True to deactivate the node when `HideEffect` has finished. */
  needHideNode = true;

  animationStatus = ENUM_STATS_STOP;
  /** The callback that was passed to `ShowEffect`. Called at the end of each `HideEffect`. */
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

  /** Hides the node. With `reverse`, plays `animationAppearName` backwards first. */
  HideEffect(reverse = false) {
    this.animationStatus = ENUM_STATS_DISAPPEAR;
    if (reverse) this.#play('backwards', () => this.HandleHideEffectOver());
    else this.HandleHideEffectOver();
  }

  /** Plays the clip `animationAppearName`, and calls `over` at its end. */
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
