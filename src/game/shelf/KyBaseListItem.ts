import { Component } from '../../engine/index.ts';

/** Base class for the items of a `KyListViewCtrl`. Not used in the game yet. */
export class KyBaseListItem extends Component {
  static override readonly className: string = 'KyBaseListItem';

  itemID = 0;
  /** Index of the data that the item shows. */
  index = 0;
  callback: unknown = null;

  initItem(index: number, itemID: number) {
    this.index = index;
    this.itemID = itemID;
  }

  /** Hides the item if there is no data for it. Subclasses also show the data here. */
  updateItem(index: number, listData: unknown[], _extraData?: unknown) {
    this.index = index;
    this.node.active = index < listData.length;
  }

  setCallBack(callBack: unknown) {
    this.callback = callBack;
  }
}
