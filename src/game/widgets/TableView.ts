import { type Point, ScrollView } from '../../engine/index.ts';
import { TableRows } from './TableRows.ts';
import type { TableViewCell } from './TableViewCell.ts';

/**
 * A list of rows of one height, which makes cells only for the rows that come near the view.
 *
 *     const tableView = TableView.build(600, 800);
 *     tableView.makeCell = () => { ... };
 *     panel.addChild(tableView.node);
 */
export class TableView extends ScrollView {
  static override readonly className: string = 'TableView';

  /** Makes a cell, whose place is its middle. Bound by the template. */
  makeCell!: () => TableViewCell;
  /** Its y is the gap between rows. */
  cellDurationPos: Point = { x: 0, y: 0 };
  target: unknown = null;
  #tableViewCell: TableViewCell | undefined;
  readonly #rows = new TableRows(this);

  /** The first cell. It gives all rows their height, and always shows row 0. */
  get tableViewCell() {
    this.#tableViewCell ??= this.makeCell();
    return this.#tableViewCell;
  }

  get itemData() {
    return this.#rows.itemData;
  }

  /** The cells that have a row. */
  get cellArr() {
    return this.#rows.shown;
  }

  /** Those that wait for one. */
  get allCellArr(): readonly TableViewCell[] {
    return this.#rows.parked;
  }

  /** Shows other rows, from the top. `exData` has an element for each row. */
  ResetItemData(itemData: unknown[], exData: unknown[] | null = null) {
    this.#rows.reset(itemData, exData);
  }

  /** True if the list has scrolled to its end to show the new row. */
  addItem(obj: unknown) {
    return this.#rows.addItem(obj);
  }

  deleteItem(row: number) {
    this.#rows.deleteItem(row);
  }

  clearItem() {
    this.#rows.clearItem();
  }

  /** Hands the cell of a row its data again. */
  resetItemData(row: number) {
    this.#rows.resetItemData(row);
  }

  /** Leaves room below one row; a second call for the same row takes it back. */
  resetItemSize(row: number, infoHeight: number) {
    this.#rows.resetItemSize(row, infoHeight);
  }

  /** The row at a distance from the top of the content. */
  getPosIndex(pos: number) {
    return this.#rows.getPosIndex(pos);
  }

  setTarget(target: unknown) {
    this.target = target;
  }
}
