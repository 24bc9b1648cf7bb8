import { onNodeDeactivated } from '../scene/life.ts';
import type { SceneNode } from '../scene/SceneNode.ts';
import type { Touch } from './Touch.ts';

export type TouchEvent = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

let activeTouch: Touch | null = null;
/** The last touch that was delivered to each node. */
const lastAdmitted = new WeakMap<SceneNode, Touch>();

/** Lets the game react to only one touch at a time. Ignores a second finger until the first touch has ended. */
export const filter = {
  admits(event: TouchEvent, touch: Touch): boolean {
    const { node } = touch;
    const begins = event === 'touchstart' || event === 'touchmove';
    if (begins && !activeTouch && lastAdmitted.get(node) !== touch) {
      activeTouch = touch;
      lastAdmitted.set(node, touch);
    }
    const admitted = lastAdmitted.get(node) === touch;
    if (!begins && activeTouch === touch) activeTouch = null;
    if (admitted && event === 'touchend') lastAdmitted.delete(node);
    return admitted;
  },

  /** Moves a touch to another node. */
  pass(touch: Touch, node: SceneNode) {
    lastAdmitted.delete(touch.node);
    lastAdmitted.set(node, touch);
  },
};

onNodeDeactivated((node) => {
  if (activeTouch && activeTouch === lastAdmitted.get(node)) activeTouch = null;
  lastAdmitted.delete(node);
});
