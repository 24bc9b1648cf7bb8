import { Component, host } from '../../engine/index.ts';

/** Of a screen twice as wide as high. */
const FITTING = 2;

/** Stretches its node, made for one shape of screen, over any other. */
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
