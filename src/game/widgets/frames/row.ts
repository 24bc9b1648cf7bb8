import { Layout, type SceneNode } from '../../../engine/index.ts';
import { group } from './parts.ts';

/** Things side by side with their middle at a place, whatever becomes of their widths. */
export function row(parent: SceneNode, x: number, y: number, gap = 6): SceneNode {
  const node = group(parent, x, y, 0, 0, 'row');
  node.addComponent(new Layout({ kind: 'row', gap, fits: true }));
  return node;
}
