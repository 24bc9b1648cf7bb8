import { type Point, ScrollView } from '../../engine/index.ts';
import { TableRows } from './TableRows.ts';
import type { TableViewCell } from './TableViewCell.ts';

/** A scrolling list of rows of equal height. It makes cells only for rows that come into view. */
export class TableView extends ScrollView {
  static override readonly className: string = 'TableView';

  /** Makes a cell, whose anchor point must be in its middle. Set by the template. */
  makeCell!: () => TableViewCell;
  /** `y` is the gap between rows. `x` is not used. */
  cellDurationPos: Point = { x: 0, y: 0 };
  target: unknown = null;
  #tableViewCell: TableViewCell | undefined;
  readonly #rows = new TableRows(this);

  /** The cell of row 0. Its height applies to all rows. */
  get tableViewCell() {
    this.#tableViewCell ??= this.makeCell();
    return this.#tableViewCell;
  }

  get itemData() {
    return this.#rows.itemData;
  }

  /** All cells of the list, including unused ones. */
  get cellArr() {
    return this.#rows.shown;
  }

  /** Spare cells from earlier lists. Only tests read them. */
  get allCellArr(): readonly TableViewCell[] {
    return this.#rows.parked;
  }

  /** Replaces the rows and scrolls to the top. `exData` has extra data for each row. */
  ResetItemData(itemData: unknown[], exData: unknown[] | null = null) {
    this.#rows.reset(itemData, exData);
  }

  /** This and the following methods are explained in `LongList`. */
  addItem(obj: unknown) {
    return this.#rows.addItem(obj);
  }

  deleteItem(row: number) {
    this.#rows.deleteItem(row);
  }

  clearItem() {
    this.#rows.clearItem();
  }

  resetItemData(row: number) {
    this.#rows.resetItemData(row);
  }

  resetItemSize(row: number, infoHeight: number) {
    this.#rows.resetItemSize(row, infoHeight);
  }

  getPosIndex(pos: number) {
    return this.#rows.getPosIndex(pos);
  }

  /** No code calls this yet. */
  setTarget(target: unknown) {
    this.target = target;
  }
}
