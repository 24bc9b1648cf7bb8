import { Component } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { TableView } from './TableView.ts';

interface Size {
  width: number;
  height: number;
}

/** What every cell of a `TableView` is. */
export class TableViewCell extends Component {
  static override readonly className: string = 'TableViewCell';

  /** The row that it shows, or -1. */
  index = 0;
  #cellSize: Size | null = null;

  /** Its height is that of a row. Unless it is set, it is the size of the node. */
  get cellSize(): Size {
    return this.#cellSize ?? this.node;
  }

  set cellSize(cellSize: Size) {
    this.#cellSize = cellSize;
  }

  /** Shows a row. `extraData` is the row's own element of what the list was given beside its rows, or null. */
  InitCellData(_data: unknown, _tableView: TableView, _index: number, _extraData: unknown) {
    KyGameUtils.FishError('TableViewCell', 'TableViewCell InitCellData must be rewrite');
  }
}
