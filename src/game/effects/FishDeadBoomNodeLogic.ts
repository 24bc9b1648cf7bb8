import {
  type Action,
  ClipPlayer,
  Component,
  call,
  delay,
  easeOut,
  fadeTo,
  host,
  moveBy,
  opacityAtOnce,
  place,
  Sprite,
  scaleTo,
  sequence,
  together,
} from '../../engine/index.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';

const CLIP = 'gold_icon1';
const FADE_SECONDS = 0.2;
const DIM = 150;

export interface BurstCoin {
  /** Degrees by which its picture is turned. */
  angle: number;
  delay: number;
  /** How far it flies. */
  x: number;
  y: number;
  /** The longer it flies, the larger it is. */
  seconds: number;
}

/** One coin of a burst: it flies out from the middle, grows dim and is gone. */
export class FishDeadBoomNodeLogic extends Component {
  static override readonly className: string = 'FishDeadBoomNodeLogic';

  m_effAction!: Action;
  readonly m_animation = new ClipPlayer();

  override onAdded() {
    this.node.comesAndGoes = true;
    this.node.active = false;
    this.node.addComponent(new Sprite(KyAtlasCached.GetSpriteFrame('fishing_drop_icon_1_0')));
    this.node.addComponent(this.m_animation);
  }

  initEffData({ angle, delay: wait, x, y, seconds }: BurstCoin, over: () => void) {
    this.node.angle = angle;
    this.node.scale = 2 * seconds;
    const dim = seconds / 2 + 0.15;
    this.m_effAction = sequence(
      opacityAtOnce(0),
      delay(wait),
      opacityAtOnce(255),
      place(0, 0),
      together(
        moveBy(2 * dim, x, y, easeOut),
        scaleTo(2 * dim, 1.5 * seconds),
        sequence(delay(dim), fadeTo(dim, DIM, easeOut)),
      ),
      fadeTo(FADE_SECONDS, 0),
      call((node) => {
        node.active = false;
        over();
      }),
    );
  }

  Run() {
    this.node.active = true;
    this.node.runAction(this.m_effAction);
    const clip = KyAnimationUtils.mapAniClip.get(CLIP);
    if (!clip) return;
    this.m_animation.add(clip);
    // they don't all turn alike
    this.m_animation.play(CLIP, { mode: 'loop', speed: 2 })?.step(host.random());
  }
}
