import { Component, world } from '../../../engine/index.ts';
import { KyAppDefine } from '../../../framework/KyAppDefine.ts';

/** Keeps a layer as large as the screen, whose size changes when a phone is turned or folded. */
export class ScreenLayer extends Component {
  static override readonly className: string = 'ScreenLayer';

  /**
   * `isFluid` means that the contents can adapt to a new screen size. While a panel without `isFluid` is open, the game
   * keeps its old size.
   */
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
