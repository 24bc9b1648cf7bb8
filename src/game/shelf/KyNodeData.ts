import { Component } from '../../engine/index.ts';

/** Keeps a value on a node. */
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
