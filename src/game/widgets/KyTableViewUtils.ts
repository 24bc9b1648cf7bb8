import type { Component, SceneNode, ScrollView, Template } from '../../engine/index.ts';
import { LongList, type RowCell } from './LongList.ts';

/**
 * Component that shows a row's data. It must be the first component of the row's node. `exData` is extra data, which is
 * the same for all rows.
 */
export interface KyTableViewItem {
  Init(data: unknown, owner: KyTableViewUtils, index: number, exData: unknown): void;
}

interface Item extends RowCell {
  readonly logic: KyTableViewItem;
}

/**
 * A list of rows of equal height in a scroll view. Nodes of rows that leave the view are reused for other rows. The
 * anchor point of a row must be at its top.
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

  /**
   * Fills the list, or returns false if `itemData` is missing. With `isSkipInit`, the list stays empty until
   * `ResetItemData` is called.
   */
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

  /** Replaces the rows and scrolls to the top. */
  ResetItemData(itemData: unknown[], exData: unknown = null) {
    this.scrollView.content.destroyAllChildren();
    this.cells = [];
    this.#layOut(itemData, exData);
  }

  #layOut(itemData: unknown[], exData: unknown) {
    this.#itemHeight ??= this.#measure();
    const pitch = this.#itemHeight + this.itemInterval;
    // the last row needs no gap below it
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

  /** No code calls this yet. */
  setTarget(target: unknown) {
    this.target = target;
  }
}
