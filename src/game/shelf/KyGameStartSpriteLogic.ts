import { Component, host } from '../../engine/index.ts';

/** Aspect ratio of the screen for which the node was designed. */
const FITTING = 2;

/** Stretches its node so that it covers the whole screen. Not used in the game yet. */
export class KyGameStartSpriteLogic extends Component {
  static override readonly className = 'KyGameStartSpriteLogic';

  override onLoad() {
    this.FixSceneSize();
  }

  FixSceneSize() {
    const { width, height } = host.frameSize();
    const shape = width / height;
    this.node.scaleX = Math.max(shape / FITTING, 1);
    this.node.scaleY = Math.max(FITTING / shape, 1);
  }
}
