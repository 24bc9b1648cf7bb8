import type { SceneNode, ScrollView } from '../../engine/index.ts';

/** A node that shows a row. `index` is the number of the row, or -1 if the node is unused. */
export interface RowCell {
  readonly node: SceneNode;
  index: number;
}

/** Measures of a list, in design units. */
interface Rows {
  /** Distance from one row to the next. */
  pitch: number;
  /** Distance from the top of a row down to the anchor point of its cell. */
  cellOffset: number;
  /** Number of whole rows that fit into the view. */
  visibleRows: number;
}

/**
 * A scrolling list of rows of equal height. A cell is the node that shows a row. Cells are made only for rows that come
 * into view. Subclasses decide how cells are made, and whether they are reused for other rows.
 */
export abstract class LongList<Cell extends RowCell> {
  abstract readonly scrollView: ScrollView;
  /** Data of the rows. This is the caller's own array, which `addItem` and `deleteItem` change. */
  itemData: unknown[] = [];
  exData: unknown = null;
  /** All cells of the list, including unused ones. */
  protected cells: Cell[] = [];
  /** First and last row in the view. */
  firstItemIndex = 0;
  lastItemIndex = 0;
  /** Number of the row that has extra space below it. */
  lastResetItemIndex = 0;
  /** Height of the extra space below the row `lastResetItemIndex`. */
  lastResetItemInfoHeight = 0;
  #rows: Rows = { pitch: 0, cellOffset: 0, visibleRows: 0 };

  /** Returns an unused cell. */
  protected abstract takeCell(): Cell;
  /** Fills the cell with the data of its row. */
  protected abstract initCell(cell: Cell): void;
  /** True if cells outside the view are reused for other rows. */
  protected abstract readonly reusesCells: boolean;

  /** Shows new rows, starting at the top. Callers must remove the old cells first. */
  protected layOut(itemData: unknown[], exData: unknown, rows: Rows) {
    const { node, view, content } = this.scrollView;
    const wasLong = content.height > view.height;
    // `#scrolled` must not be called now, because it would still show the old rows
    node.off('scroll', this.#scrolled, this);
    this.scrollView.scrollToTop();
    node.on('scroll', this.#scrolled, this);
    this.itemData = itemData;
    this.exData = exData;
    this.#rows = rows;
    this.firstItemIndex = 0;
    this.lastItemIndex = 0;
    this.lastResetItemInfoHeight = 0;
    this.#fitContent();
    // makes more cells than fit into the view, because the first and last row can be partly visible
    this.#fill(0, rows.visibleRows + (wasLong ? 0 : 1));
  }

  /** Replaces the rows and keeps the scroll position. */
  RefreshItemData(itemData: unknown[], exData: unknown = this.exData) {
    this.itemData = itemData;
    this.exData = exData;
    this.lastResetItemInfoHeight = 0;
    for (const cell of this.cells) {
      if (cell.index >= itemData.length) cell.index = -1;
      else if (cell.index >= 0) this.initCell(cell);
    }
    this.#fitContent();
    const { offset, end } = this.scrollView;
    if (offset > end) this.scrollView.scrollToEnd();
    this.#refresh();
  }

  // positions, as distances from the top of the content

  get #height() {
    return this.itemData.length * this.#rows.pitch + this.lastResetItemInfoHeight;
  }

  #placeOf(row: number) {
    const isBelow = row > this.lastResetItemIndex;
    return row * this.#rows.pitch + this.#rows.cellOffset + (isBelow ? this.lastResetItemInfoHeight : 0);
  }

  #rowAt(distance: number) {
    const { pitch } = this.#rows;
    const row = Math.floor(distance / pitch);
    if (row <= this.lastResetItemIndex) return row;
    return Math.max(Math.floor((distance - this.lastResetItemInfoHeight) / pitch), this.lastResetItemIndex);
  }

  /** Returns the row at this distance from the top of the content, or null if there is none. */
  getPosIndex(pos: number): number | null {
    const row = this.#rowAt(pos);
    return row in this.itemData ? row : null;
  }

  // cells

  #scrolled() {
    // no update is needed if the list is at its top and already shows the first rows
    if (this.scrollView.offset > 0 || this.firstItemIndex > 0) this.#showRowsInView();
  }

  /** Gives each visible row a cell. Skipped if the same rows were visible before, unless `always` is true. */
  #showRowsInView(always = false) {
    const { offset, view } = this.scrollView;
    const last = this.itemData.length - 1;
    // while the list springs back, the view can reach beyond the first or last row
    const [top, bottom] = [offset, offset + view.height].map((distance) =>
      Math.min(Math.max(this.#rowAt(distance), 0), last),
    );
    if (top === this.firstItemIndex && bottom === this.lastItemIndex && !always) return;
    this.firstItemIndex = top;
    this.lastItemIndex = bottom;
    this.#fill(top, bottom);
    // if cells are reused, there are only a few outside the view, so hiding them saves no time
    if (this.reusesCells) return;
    for (const { node, index } of this.cells) node.drawn = index >= top && index <= bottom;
  }

  #fill(from: number, to: number) {
    const taken = new Set(this.cells.map((cell) => cell.index));
    const free = this.cells.filter(
      ({ index }) => index < 0 || (this.reusesCells && (index < from || index > to)),
    );
    for (let row = Math.max(from, 0); row <= to && row < this.itemData.length; row++) {
      if (!taken.has(row)) this.#assignCell(row, free.shift());
    }
  }

  #assignCell(row: number, free?: Cell) {
    const cell = free ?? this.takeCell();
    const { node } = cell;
    cell.index = row;
    node.y = -this.#placeOf(row);
    node.drawn = true;
    node.active = true;
    if (!node.parent) this.scrollView.content.addChild(node);
    if (!free) this.cells.push(cell);
    this.initCell(cell);
  }

  #fitContent() {
    this.scrollView.content.height = Math.max(this.#height, this.scrollView.view.height);
  }

  /** Updates the cells after rows were added or removed. */
  #refresh() {
    this.#fitContent();
    for (const { node, index } of this.cells) {
      if (index < 0) node.active = false;
      else node.y = -this.#placeOf(index);
    }
    this.#showRowsInView(true);
  }

  // single rows

  /** Adds a row at the end. If the list is longer than its view, scrolls to the new row and returns true. */
  addItem(obj: unknown) {
    this.itemData.push(obj);
    this.#fitContent();
    const isLong = this.#height > this.scrollView.view.height;
    if (isLong) this.scrollView.scrollToEnd();
    this.#showRowsInView(true);
    return isLong;
  }

  deleteItem(row: number) {
    if (!(row in this.itemData)) return;
    this.itemData.splice(row, 1);
    for (const cell of this.cells) {
      if (cell.index === row) cell.index = -1;
      else if (cell.index > row) cell.index--;
    }
    if (row === this.lastResetItemIndex) this.lastResetItemInfoHeight = 0;
    else if (row < this.lastResetItemIndex) this.lastResetItemIndex--;
    this.#refresh();
  }

  clearItem() {
    this.itemData = [];
    this.lastResetItemInfoHeight = 0;
    for (const cell of this.cells) cell.index = -1;
    this.scrollView.scrollToTop();
    this.#refresh();
    this.scrollView.content.height = 0;
  }

  /** Updates the cell of a row after its data has changed. */
  resetItemData(row: number) {
    const cell = row in this.itemData && this.cells.find(({ index }) => index === row);
    if (cell) this.initCell(cell);
  }

  /** Adds space below one row. A second call for the same row removes the space. */
  resetItemSize(row: number, infoHeight: number) {
    const isUndone = row === this.lastResetItemIndex && this.lastResetItemInfoHeight !== 0;
    this.lastResetItemIndex = row;
    this.lastResetItemInfoHeight = isUndone ? 0 : infoHeight;
    this.#refresh();
  }
}
