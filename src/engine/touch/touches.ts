import { host } from '../host.ts';
import { onNodeDeactivated } from '../scene/life.ts';
import type { SceneNode } from '../scene/SceneNode.ts';
import type { Point } from '../scene/space.ts';
import { Touch } from './Touch.ts';
import { topmost } from './topmost.ts';

/** Fingers on the screen, by the browser's number for them. */
const held = new Map<number, Touch>();
/** The node under a mouse that isn't pressed. */
let hovered: SceneNode | null = null;

/**
 * The way of all touches into the game. Points are in design units from the screen's bottom-left corner, times
 * those of the host's steady clock.
 */
export const touches = {
  down(id: number, x: number, y: number, time = host.steady()) {
    // Hosts can fail to report the end of a touch. It would keep the slot, and the game would ignore all others.
    touches.lose(id);
    const node = topmost({ x, y });
    if (!node) return;
    const touch = new Touch(id, node, { x, y });
    touch.time = time;
    held.set(id, touch);
    touch.deliver('touchstart');
  },

  move(id: number, x: number, y: number, time = host.steady()) {
    const touch = held.get(id);
    if (!touch || (touch.x === x && touch.y === y)) return;
    Object.assign(touch, { x, y, time });
    touch.deliver('touchmove');
  },

  /** Lifted inside its node it is an end, else a cancel. */
  up(id: number, x: number, y: number, time = host.steady()) {
    const touch = end(id);
    if (!touch) return;
    Object.assign(touch, { x, y, time });
    touch.deliver(touch.isInside ? 'touchend' : 'touchcancel');
  },

  /** It doesn't count any longer, but the finger may still be there and be heard of. */
  cancel(id: number) {
    held.get(id)?.deliver('touchcancel');
  },

  cancelAll() {
    for (const id of [...held.keys()]) touches.cancel(id);
  },

  /** The browser will say no more of this finger. */
  lose(id: number) {
    end(id)?.deliver('touchcancel');
  },

  /** Where the mouse is while it isn't pressed. */
  hover(point: Point | null) {
    const node = point && topmost(point);
    if (node === hovered) return;
    const left = hovered;
    hovered = node;
    if (left?.isRunning) left.emit('hoverend');
    node?.emit('hoverstart');
  },

  /** Turns the mouse wheel; `distance` grows towards the end of what is scrolled. Who scrolls by it sets it to 0. */
  wheel(point: Point, distance: number) {
    const turn = { distance };
    for (let node = topmost(point); node && turn.distance !== 0; node = node.parent) node.emit('wheel', turn);
  },
};

function end(id: number) {
  const touch = held.get(id);
  held.delete(id);
  if (touch) touch.over = true;
  return touch;
}

onNodeDeactivated((node) => {
  if (node === hovered) hovered = null;
  for (const touch of held.values()) if (touch.node === node) end(touch.id);
});
