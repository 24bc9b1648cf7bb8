import { Component } from '../../engine/index.ts';

/** Gives its node a fixed place among its siblings. */
export class KyNodeZIndexHelp extends Component {
  static override readonly className: string = 'KyNodeZIndexHelp';

  zIndex = 0;

  override onLoad() {
    this.node.zIndex = this.zIndex;
  }
}
