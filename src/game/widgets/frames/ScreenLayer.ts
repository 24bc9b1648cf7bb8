import { Component, world } from '../../../engine/index.ts';
import { KyAppDefine } from '../../../framework/KyAppDefine.ts';

/** Keeps a layer as large as the screen, which can change its shape: phones turn and fold. */
export class ScreenLayer extends Component {
  static override readonly className: string = 'ScreenLayer';

  /** With `isFluid` all that stands on the layer finds its new place by itself. The screen waits for all others to go. */
  constructor(readonly isFluid = false) {
    super();
  }

  override onEnable() {
    world.root.on('box', this.#fit, this);
  }

  override onDisable() {
    world.root.off('box', this.#fit, this);
  }

  #fit() {
    const { width, height } = KyAppDefine.fixResolutionSize;
    this.node.setSize(width, height);
  }
}
