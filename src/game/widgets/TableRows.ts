import { LongList } from './LongList.ts';
import type { TableView } from './TableView.ts';
import type { TableViewCell } from './TableViewCell.ts';

/** The rows of a `TableView`. Each row has a cell of its own. */
export class TableRows extends LongList<TableViewCell> {
  protected readonly reusesCells = false;
  readonly parked: TableViewCell[] = [];

  constructor(readonly scrollView: TableView) {
    super();
  }

  get shown(): readonly TableViewCell[] {
    return this.cells;
  }

  reset(itemData: unknown[], exData: unknown[] | null) {
    const { tableViewCell: first, cellDurationPos, view } = this.scrollView;
    for (const { node } of this.cells) node.active = false;
    this.parked.unshift(...this.cells.filter((cell) => cell !== first));
    this.cells = [];
    const { height } = first.cellSize;
    const pitch = height + cellDurationPos.y;
    this.layOut(itemData, exData, {
      pitch,
      // rounded, so that texts stay sharp
      cellOffset: Math.floor(height / 2) + Math.floor(cellDurationPos.y / 2),
      visibleRows: Math.floor(view.height / pitch),
    });
  }

  protected takeCell() {
    if (this.cells.length === 0) return this.scrollView.tableViewCell;
    return this.parked.shift() ?? this.scrollView.makeCell();
  }

  protected initCell(cell: TableViewCell) {
    const { index } = cell;
    const extraData = (this.exData as unknown[] | null)?.[index] ?? null;
    cell.InitCellData(this.itemData[index], this.scrollView, index, extraData);
  }
}
