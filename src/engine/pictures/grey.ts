import { ColorMatrixFilter } from 'pixi.js';
import type { SceneNode } from '../scene/SceneNode.ts';

let filter: ColorMatrixFilter | undefined;

function greyFilter() {
  if (!filter) {
    filter = new ColorMatrixFilter({ resolution: 'inherit' });
    filter.desaturate();
  }
  return filter;
}

/** Shows a node with all its descendants in grey, or in color again. */
export function setGrey(node: SceneNode, grey: boolean) {
  node.container.filters = grey ? [greyFilter()] : [];
}
