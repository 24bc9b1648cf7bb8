import type { SceneNode, ScrollView } from '../../engine/index.ts';

/** Shows one row at a time, and none while its index is -1. */
export interface RowCell {
  readonly node: SceneNode;
  index: number;
}

/** Measures of a list, in units. */
interface Rows {
  /** From the top of a row to that of the next. */
  pitch: number;
  /** From the top of a row down to the place of its cell. */
  cellOffset: number;
  /** So many go into the view. */
  visibleRows: number;
}

/**
 * Rows of one height in a scroll view. A row gets its cell when it comes into the view: that is before the drawing, so
 * none has to wait outside. Where cells come from, and whether they are moved on to other rows, is up to each kind of
 * list.
 */
export abstract class LongList<Cell extends RowCell> {
  abstract readonly scrollView: ScrollView;
  /** The caller's own list, which `addItem` and `deleteItem` change. */
  itemData: unknown[] = [];
  exData: unknown = null;
  /** In the order in which they came into use. */
  protected cells: Cell[] = [];
  /** The rows at the upper and the lower edge of the view. */
  firstItemIndex = 0;
  lastItemIndex = 0;
  /** The one row that is higher than the others, and by how much; by 0 if there is none. */
  lastResetItemIndex = 0;
  lastResetItemInfoHeight = 0;
  #rows: Rows = { pitch: 0, cellOffset: 0, visibleRows: 0 };

  /** A cell that shows nothing yet. */
  protected abstract takeCell(): Cell;
  /** Hands the cell the data of its row. */
  protected abstract initCell(cell: Cell): void;
  /** Whether a cell outside of the rows `from` to `to` can leave its row. */
  protected abstract readonly reusesCells: boolean;

  /** Begins anew, at the top. The cells must have been taken away. */
  protected layOut(itemData: unknown[], exData: unknown, rows: Rows) {
    const { node, view, content } = this.scrollView;
    const wasLong = content.height > view.height;
    // the old rows have nothing to show while the view jumps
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
    // one that is cut off, and one to spare unless the list before was long: that one comes with the scrolling
    this.#fill(0, rows.visibleRows + (wasLong ? 0 : 1));
  }

  /** Shows other rows, and stays where it was scrolled to. */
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

  // places, as distances from the top of the content

  /** What all rows take together. */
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

  /** The row at a distance from the top of the content. */
  getPosIndex(pos: number): number | null {
    const row = this.#rowAt(pos);
    return row in this.itemData ? row : null;
  }

  // cells

  #scrolled() {
    // pulled down past its top, a list shows nothing new
    if (this.scrollView.offset > 0 || this.firstItemIndex > 0) this.#showRowsInView();
  }

  /** Sees to it that every row in the view has a cell. */
  #showRowsInView(always = false) {
    const { offset, view } = this.scrollView;
    const last = this.itemData.length - 1;
    // a list that is flung past its end is still seen from there
    const [top, bottom] = [offset, offset + view.height].map((distance) =>
      Math.min(Math.max(this.#rowAt(distance), 0), last),
    );
    if (top === this.firstItemIndex && bottom === this.lastItemIndex && !always) return;
    this.firstItemIndex = top;
    this.lastItemIndex = bottom;
    this.#fill(top, bottom);
    // cells that are moved on are few, and never far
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

  /** After a change of the rows. */
  #refresh() {
    this.#fitContent();
    for (const { node, index } of this.cells) {
      if (index < 0) node.active = false;
      else node.y = -this.#placeOf(index);
    }
    this.#showRowsInView(true);
  }

  // single rows

  /** True if the list has scrolled to its end to show it. */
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

  /** Hands the cell of a row its data again. */
  resetItemData(row: number) {
    const cell = row in this.itemData && this.cells.find(({ index }) => index === row);
    if (cell) this.initCell(cell);
  }

  /** Leaves room below one row; a second call for the same row takes it back. */
  resetItemSize(row: number, infoHeight: number) {
    const isUndone = row === this.lastResetItemIndex && this.lastResetItemInfoHeight !== 0;
    this.lastResetItemIndex = row;
    this.lastResetItemInfoHeight = isUndone ? 0 : infoHeight;
    this.#refresh();
  }
}
