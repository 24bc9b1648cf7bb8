import { onNodeDeactivated } from '../scene/life.ts';
import type { SceneNode } from '../scene/SceneNode.ts';
import type { Touch } from './Touch.ts';

export type TouchEvent = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

/** The one touch that the whole game listens to. */
let activeTouch: Touch | null = null;
/** By node, the touch that was admitted to it last. */
const lastAdmitted = new WeakMap<SceneNode, Touch>();

/**
 * One touch at a time: every touch event comes by here before anything hears it. A finger that was refused when
 * it came down gets its turn with its first move after the slot has become free.
 */
export const filter = {
  admits(event: TouchEvent, touch: Touch): boolean {
    const { node } = touch;
    const begins = event === 'touchstart' || event === 'touchmove';
    if (begins && !activeTouch && lastAdmitted.get(node) !== touch) {
      activeTouch = touch;
      lastAdmitted.set(node, touch);
    }
    // What follows a cancel still reaches the node, but the slot may be another finger's by then.
    const admitted = lastAdmitted.get(node) === touch;
    if (!begins && activeTouch === touch) activeTouch = null;
    if (admitted && event === 'touchend') lastAdmitted.delete(node);
    return admitted;
  },

  /** The touch goes on at another node and keeps the slot. */
  pass(touch: Touch, node: SceneNode) {
    lastAdmitted.delete(touch.node);
    lastAdmitted.set(node, touch);
  },
};

onNodeDeactivated((node) => {
  if (activeTouch && activeTouch === lastAdmitted.get(node)) activeTouch = null;
  lastAdmitted.delete(node);
});
