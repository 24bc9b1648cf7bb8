import { Component } from '../../engine/index.ts';

/** Stores a value on a node. Not used in the game yet. */
export class KyNodeData extends Component {
  static override readonly className: string = 'KyNodeData';

  data: unknown = null;

  setData(data: unknown) {
    this.data = data;
  }

  getData() {
    return this.data;
  }
}
