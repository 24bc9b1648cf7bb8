import { Component } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { TableView } from './TableView.ts';

interface Size {
  width: number;
  height: number;
}

/** Base class of the cells of a `TableView`. */
export class TableViewCell extends Component {
  static override readonly className: string = 'TableViewCell';

  /** Number of the row that the cell shows. -1 if the cell is unused. */
  index = 0;
  #cellSize: Size | null = null;

  /** Size of the cell. By default, this is the size of its node. */
  get cellSize(): Size {
    return this.#cellSize ?? this.node;
  }

  set cellSize(cellSize: Size) {
    this.#cellSize = cellSize;
  }

  /** Shows a row. Subclasses must override this method. */
  InitCellData(_data: unknown, _tableView: TableView, _index: number, _extraData: unknown) {
    KyGameUtils.FishError('TableViewCell', 'TableViewCell InitCellData must be rewrite');
  }
}
