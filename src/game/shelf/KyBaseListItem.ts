import { Component } from '../../engine/index.ts';

/** What every item of a `KyListViewCtrl` is. */
export class KyBaseListItem extends Component {
  static override readonly className: string = 'KyBaseListItem';

  itemID = 0;
  /** The place in the data that it shows. */
  index = 0;
  callback: unknown = null;

  initItem(index: number, itemID: number) {
    this.index = index;
    this.itemID = itemID;
  }

  /** Hides the item past the end of the data. Kinds of items show their data here too. */
  updateItem(index: number, listData: unknown[], _extraData?: unknown) {
    this.index = index;
    this.node.active = index < listData.length;
  }

  setCallBack(callBack: unknown) {
    this.callback = callBack;
  }
}
