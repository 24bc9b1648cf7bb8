import { Component } from '../../engine/index.ts';

/** Sets the z-order of its node. Not used in the game yet. */
export class KyNodeZIndexHelp extends Component {
  static override readonly className: string = 'KyNodeZIndexHelp';

  zIndex = 0;

  override onLoad() {
    this.node.zIndex = this.zIndex;
  }
}
