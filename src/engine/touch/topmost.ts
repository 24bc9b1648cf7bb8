import type { SceneNode } from '../scene/SceneNode.ts';
import { contains, type Point, toInner } from '../scene/space.ts';
import { world } from '../scene/world.ts';

const EVENTS = ['touchstart', 'touchmove', 'touchend', 'touchcancel'].flatMap((event) => [
  event,
  `capture-${event}`,
]);

const listens = (node: SceneNode) => EVENTS.some((event) => node.hasListener(event));

/** Like `topmost`, but searches only `node` and its descendants. `point` is in the coordinates of the node's parent. */
function search(node: SceneNode, point: Point): SceneNode | null {
  if (!node.isRunning) return null;
  const inner = toInner(node, point);
  if (!node.cutsOff?.(inner)) {
    for (let index = node.children.length - 1; index >= 0; index--) {
      const found = search(node.children[index], inner);
      if (found) return found;
    }
  }
  return contains(node.box, inner) && listens(node) ? node : null;
}

/** Returns the topmost node at `point` that listens to touches. It can be transparent. */
export const topmost = (point: Point) => search(world.root, point);
