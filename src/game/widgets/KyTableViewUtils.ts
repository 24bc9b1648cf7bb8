import type { Component, SceneNode, ScrollView, Template } from '../../engine/index.ts';
import { LongList, type RowCell } from './LongList.ts';

/** What the first component of an item does. `exData` is what the list was last given beside its rows. */
export interface KyTableViewItem {
  Init(data: unknown, owner: KyTableViewUtils, index: number, exData: unknown): void;
}

interface Item extends RowCell {
  readonly logic: KyTableViewItem;
}

/**
 * Makes a list of equal rows out of any scroll view. Items that have left the view are moved on to the rows that
 * come into it. An item's place is the top of its row, so its template should be anchored there.
 */
export class KyTableViewUtils extends LongList<Item> {
  protected readonly reusesCells = true;
  scrollView!: ScrollView;
  item!: Pick<Template, 'build'>;
  itemInterval = 0;
  target: unknown = null;
  #itemHeight: number | null = null;

  get itemArr(): readonly SceneNode[] {
    return this.cells.map(({ node }) => node);
  }

  /** False without any rows, which an empty list isn't. With `isSkipInit` nothing is shown before the first reset. */
  Init(
    itemData: unknown[] | null | undefined,
    scrollView: ScrollView,
    item: Pick<Template, 'build'>,
    itemInterval = 0,
    _scrollViewCanFix = false,
    isSkipInit = false,
  ) {
    if (!itemData) return false;
    this.itemData = itemData;
    this.scrollView = scrollView;
    this.item = item;
    this.itemInterval = itemInterval;
    this.#itemHeight = null;
    this.cells = [];
    if (!isSkipInit) this.#layOut(itemData, null);
  }

  /** Shows other rows, from the top. Whatever hangs in the scroll view's content is destroyed. */
  ResetItemData(itemData: unknown[], exData: unknown = null) {
    this.scrollView.content.destroyAllChildren();
    this.cells = [];
    this.#layOut(itemData, exData);
  }

  #layOut(itemData: unknown[], exData: unknown) {
    this.#itemHeight ??= this.#measure();
    const pitch = this.#itemHeight + this.itemInterval;
    // the last one needs no gap below it
    const inView = Math.floor((this.scrollView.view.height + this.itemInterval) / pitch);
    this.layOut(itemData, exData, { pitch, cellOffset: 0, visibleRows: inView });
  }

  #measure() {
    const node = this.item.build();
    const { height } = node;
    node.destroy();
    return height;
  }

  protected takeCell(): Item {
    const node = this.item.build();
    return { node, index: 0, logic: node.components[0] as Component & KyTableViewItem };
  }

  protected initCell({ logic, index }: Item) {
    logic.Init(this.itemData[index], this, index, this.exData);
  }

  setTarget(target: unknown) {
    this.target = target;
  }
}
