import { Component } from '../scene/Component.ts';
import type { Box } from '../scene/space.ts';

/** Distances between the edges of a node and those of its parent. Null for edges that aren't pinned. */
export interface Margins {
  left?: number | null;
  right?: number | null;
  top?: number | null;
  bottom?: number | null;
}

/** Keeps its node at fixed distances from the parent's edges. If opposite edges are pinned, the node is stretched. */
export class Pin extends Component implements Margins {
  static override readonly className: string = 'Pin';

  left: number | null;
  right: number | null;
  top: number | null;
  bottom: number | null;
  #parentBox: Box | null = null;

  constructor({ left = null, right = null, top = null, bottom = null }: Margins) {
    super();
    this.left = left;
    this.right = right;
    this.top = top;
    this.bottom = bottom;
  }

  override onLoad() {
    this.align();
  }

  override onEnable() {
    this.node.parent?.on('box', this.#follow, this);
    this.#follow();
  }

  override onDisable() {
    this.node.parent?.off('box', this.#follow, this);
  }

  #follow() {
    const [box, last] = [this.node.parent?.box, this.#parentBox];
    if (box?.width !== last?.width || box?.height !== last?.height) this.align();
  }

  /** Moves the node to its place. Must be called after changing `left`, `right`, `top` or `bottom`. */
  align() {
    const { node, left, right, top, bottom } = this;
    const parent = node.parent?.box;
    if (!parent) return;
    this.#parentBox = parent;
    if (left !== null && right !== null) node.width = (parent.width - left - right) / node.scaleX;
    if (top !== null && bottom !== null) node.height = (parent.height - top - bottom) / node.scaleY;

    const { anchorX, anchorY } = node;
    const [width, height] = [node.width * node.scaleX, node.height * node.scaleY];
    if (left !== null) node.x = parent.x + left + anchorX * width;
    else if (right !== null) node.x = parent.x + parent.width - right - (1 - anchorX) * width;
    if (bottom !== null) node.y = parent.y + bottom + anchorY * height;
    else if (top !== null) node.y = parent.y + parent.height - top - (1 - anchorY) * height;
  }
}
