import { Component, SceneNode, type ScrollView } from '../../engine/index.ts';
import { group } from './frames/index.ts';
import { type KyTableViewItem, KyTableViewUtils } from './KyTableViewUtils.ts';

/** A cell of a grid. If there is no item for the cell, `show` is called with null. */
export interface GridCell<Data> {
  show(data: Data | null): void;
}

interface GridOptions<Data> {
  columns: number;
  /** Size of a cell, including the gap to the next cell. */
  width: number;
  height: number;
  /** Adds the cell's contents to `node`, which is in the middle of the cell. */
  makeCell(node: SceneNode): GridCell<Data>;
  /** True to fill the rest of the view with empty cells. */
  fillsView?: boolean;
}

class GridRow<Data> extends Component implements KyTableViewItem {
  static override readonly className: string = 'GridRow';

  cells: GridCell<Data>[] = [];

  Init(data: Data[]) {
    for (const [place, cell] of this.cells.entries()) cell.show(data[place] ?? null);
  }
}

/** A scrolling grid of any length. Only the rows in the view have cells. */
export class GridList<Data> {
  readonly #rows = new KyTableViewUtils();

  constructor(
    readonly scrollView: ScrollView,
    readonly options: GridOptions<Data>,
  ) {
    this.#rows.Init([], scrollView, { build: () => this.#buildRow() });
  }

  #buildRow() {
    const { columns, width, height, makeCell } = this.options;
    const node = new SceneNode('row');
    node.setSize(columns * width, height);
    node.setAnchor(0.5, 1);
    const row = node.addComponent(new GridRow<Data>());
    for (let place = 0; place < columns; place++) {
      const x = (place - (columns - 1) / 2) * width;
      row.cells.push(makeCell(group(node, x, 0 - height / 2, 0, 0, 'cell')));
    }
    return node;
  }

  /** Replaces the items and keeps the scroll position. */
  show(items: readonly Data[]) {
    const { columns, height, fillsView } = this.options;
    const least = fillsView ? Math.ceil(this.scrollView.view.height / height) : 0;
    const count = Math.max(Math.ceil(items.length / columns), least);
    const rows = Array.from({ length: count }, (_, row) => items.slice(row * columns, (row + 1) * columns));
    this.#rows.RefreshItemData(rows);
  }

  scrollToTop() {
    this.scrollView.scrollToTop();
  }
}
