import {
  Blocker,
  Component,
  Cover,
  DOUBLE_TAP_SECONDS,
  fadeTo,
  type SceneNode,
} from '../../../engine/index.ts';
import { KyAppDefine } from '../../../framework/KyAppDefine.ts';
import { group } from './parts.ts';

const COLOR = 0x0a143e;
const OPACITY = 168;
const FADE_SECONDS = 0.12;

/** Lets the shade fade in whenever it appears. */
class Shade extends Component {
  static override readonly className: string = 'Shade';

  override onEnable() {
    this.node.stopAllActions();
    this.node.opacity = KyAppDefine.bEffectOpen ? 0 : OPACITY;
    if (KyAppDefine.bEffectOpen) this.node.runAction(fadeTo(FADE_SECONDS, OPACITY));
  }
}

/** Adds a node that blocks touches for everything below it. Larger than the screen, because the screen can grow. */
export function blocker(parent: SceneNode): SceneNode {
  const { width, height } = KyAppDefine.fixResolutionSize;
  const node = group(parent, 0, 0, 2 * width, 2 * height, 'blocker');
  node.addComponent(new Blocker());
  return node;
}

/** For this many seconds, a window that opens by itself ignores taps, because they may be meant as shots. */
const NOTICE_SECONDS = 1;

/** Blocks touches for a short time after its node appears. */
class FirstTouches extends Component {
  static override readonly className: string = 'FirstTouches';

  blocker!: SceneNode;
  seconds = DOUBLE_TAP_SECONDS;

  override onEnable() {
    this.blocker.active = true;
    this.scheduleOnce(this.#letThrough, this.seconds);
  }

  readonly #letThrough = () => {
    this.blocker.active = false;
  };
}

/**
 * Blocks touches for a moment after a window has opened. Call this after adding the buttons. Set `opensByItself` if the
 * window can open while the player taps to shoot: touches are then blocked for longer.
 */
export function coverAtFirst(parent: SceneNode, { opensByItself = false } = {}) {
  const node = group(parent, 0, 0, 0, 0, 'first touches');
  const first = new FirstTouches();
  first.blocker = blocker(node);
  if (opensByItself) first.seconds = NOTICE_SECONDS;
  node.addComponent(first);
}

/** Adds a blocker that darkens everything below it. */
export function shade(parent: SceneNode): SceneNode {
  const node = blocker(parent);
  node.name = 'shade';
  node.addComponent(Shade);
  node.addComponent(new Cover(COLOR));
  return node;
}
