import { Blocker, Component, Cover, DOUBLE_TAP, fadeTo, type SceneNode } from '../../../engine/index.ts';
import { KyAppDefine } from '../../../framework/KyAppDefine.ts';
import { group } from './parts.ts';

const NIGHT = 0x0a143e;
const DIM = 168;
const DUSK = 0.12;

/** Darkens gently, each time it comes. */
class Shade extends Component {
  static override readonly className: string = 'Shade';

  override onEnable() {
    this.node.stopAllActions();
    this.node.opacity = KyAppDefine.bEffectOpen ? 0 : DIM;
    if (KyAppDefine.bEffectOpen) this.node.runAction(fadeTo(DUSK, DIM));
  }
}

/**
 * Takes every touch that nothing above it takes. It reaches beyond the screen, because the window can grow: a phone's
 * browser folds its address bar away.
 */
export function blocker(parent: SceneNode): SceneNode {
  const { width, height } = KyAppDefine.fixResolutionSize;
  const node = group(parent, 0, 0, 2 * width, 2 * height, 'blocker');
  node.addComponent(new Blocker());
  return node;
}

/** Each time it comes. */
class FirstTouches extends Component {
  static override readonly className: string = 'FirstTouches';

  blocker!: SceneNode;

  override onEnable() {
    this.blocker.active = true;
    this.scheduleOnce(this.#letThrough, DOUBLE_TAP);
  }

  readonly #letThrough = () => {
    this.blocker.active = false;
  };
}

/**
 * To be added last, to what sells or comes by itself: at first no touch gets through, as it was meant for what lay there
 * before. With `untilCalm` the player must have stopped tapping, as in a fight.
 */
export function coverAtFirst(parent: SceneNode, { untilCalm = false } = {}) {
  const node = group(parent, 0, 0, 0, 0, 'first touches');
  const first = new FirstTouches();
  first.blocker = blocker(node);
  if (untilCalm) first.blocker.on('touchstart', first.onEnable, first);
  node.addComponent(first);
}

/** A blocker that darkens what lies below it. */
export function shade(parent: SceneNode): SceneNode {
  const node = blocker(parent);
  node.name = 'shade';
  node.addComponent(Shade);
  node.addComponent(new Cover(NIGHT));
  return node;
}
