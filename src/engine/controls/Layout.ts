import { Component } from '../scene/Component.ts';
import type { SceneNode } from '../scene/SceneNode.ts';
import { world } from '../scene/world.ts';

export interface LayoutOptions {
  /** Rows go from left to right, columns from top to bottom. Grids fill one row after the other. */
  kind: 'row' | 'column' | 'grid';
  gap?: number;
  /** Space between the rows of a grid. By default, the same as `gap`. */
  rowGap?: number;
  /** True to adapt the size of the node to its children: the width for a row, the height for a column or grid. */
  fits?: boolean;
}

/** Layouts whose children have changed since the last frame was drawn. */
const stale = new Set<Layout>();
/** Maximum number of updates per frame. Layouts that contain other layouts need several. */
const MOST_ROUNDS = 10;
/** Tolerance for rounding errors: three thirds can add up to slightly more than the whole width. */
const ROUNDING = 1e-6;

world.onBeforeDrawing(() => {
  for (let round = 0; round < MOST_ROUNDS && stale.size > 0; round++) {
    const due = [...stale];
    stale.clear();
    for (const layout of due) layout.place();
  }
});

/** Arranges the active children of its node. Rows don't change the children's y, and columns don't change their x. */
export class Layout extends Component {
  static override readonly className: string = 'Layout';

  constructor(readonly options: LayoutOptions) {
    super();
  }

  override onEnable() {
    this.node.on('child-box', this.#changed, this);
    stale.add(this);
  }

  override onDisable() {
    this.node.off('child-box', this.#changed, this);
    stale.delete(this);
  }

  override onBox() {
    this.#changed();
  }

  #changed() {
    if (this.life.shown) stale.add(this);
  }

  /** Arranges the children immediately, without waiting for the next frame. */
  place() {
    const { kind, gap = 0, rowGap = gap, fits = false } = this.options;
    const children = this.node.children.filter((child) => child.active);
    if (kind === 'grid') this.#placeGrid(children, gap, rowGap, fits);
    else this.#placeLine(children, kind === 'row', gap, fits);
  }

  #placeLine(children: SceneNode[], isRow: boolean, gap: number, fits: boolean) {
    const { node } = this;
    const lengths = children.map((child) => (isRow ? child.width : child.height));
    if (fits) {
      const length = lengths.reduce((sum, each) => sum + each, 0) + gap * Math.max(children.length - 1, 0);
      if (isRow) node.width = length;
      else node.height = length;
    }
    const { x, y, height } = node.box;
    let place = isRow ? x : y + height;
    children.forEach((child, i) => {
      if (isRow) child.x = place + child.anchorX * child.width;
      else child.y = place - (1 - child.anchorY) * child.height;
      place += isRow ? lengths[i] + gap : -lengths[i] - gap;
    });
  }

  #placeGrid(children: SceneNode[], gap: number, rowGap: number, fits: boolean) {
    const rows = this.#rowsOf(children, gap);
    const heights = rows.map((row) => Math.max(...row.map((child) => child.height)));
    if (fits) {
      this.node.height = heights.reduce((sum, each) => sum + each, 0) + rowGap * Math.max(rows.length - 1, 0);
    }
    const { x, y, height } = this.node.box;
    let top = y + height;
    rows.forEach((row, i) => {
      let left = x;
      for (const child of row) {
        child.setPosition(left + child.anchorX * child.width, top - (1 - child.anchorY) * child.height);
        left += child.width + gap;
      }
      top -= heights[i] + rowGap;
    });
  }

  #rowsOf(children: SceneNode[], gap: number) {
    const rows: SceneNode[][] = [];
    let free = 0;
    for (const child of children) {
      if (rows.length === 0 || child.width > free + ROUNDING) {
        rows.push([]);
        free = this.node.width;
      }
      rows[rows.length - 1].push(child);
      free -= child.width + gap;
    }
    return rows;
  }
}
