import { Layout, type SceneNode } from '../../../engine/index.ts';
import { group } from './parts.ts';

/** A row of nodes that stays centered when their widths change. */
export function row(parent: SceneNode, x: number, y: number, gap = 6): SceneNode {
  const node = group(parent, x, y, 0, 0, 'row');
  node.addComponent(new Layout({ kind: 'row', gap, fits: true }));
  return node;
}
