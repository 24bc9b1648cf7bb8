import { host } from '../host.ts';
import { onNodeDeactivated } from '../scene/life.ts';
import type { SceneNode } from '../scene/SceneNode.ts';
import type { Point } from '../scene/space.ts';
import { Touch } from './Touch.ts';
import { topmost } from './topmost.ts';

/** The current touches, by their ids in the browser. */
const held = new Map<number, Touch>();
/** The node under the mouse while no mouse button is pressed. */
let hovered: SceneNode | null = null;

/**
 * Receives all touches from the host. Positions are in design units from the lower left corner of the screen, times in
 * milliseconds on the host's steady clock.
 */
export const touches = {
  down(id: number, x: number, y: number, time = host.steady()) {
    // ends an earlier touch with this id, because hosts can fail to report its end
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

  /** Ends a touch. Sends 'touchend' if the finger is still on the node, and 'touchcancel' if it isn't. */
  up(id: number, x: number, y: number, time = host.steady()) {
    const touch = end(id);
    if (!touch) return;
    Object.assign(touch, { x, y, time });
    touch.deliver(touch.isInside ? 'touchend' : 'touchcancel');
  },

  /** Cancels a touch. The finger may still be on the screen and cause further events. */
  cancel(id: number) {
    held.get(id)?.deliver('touchcancel');
  },

  cancelAll() {
    for (const id of [...held.keys()]) touches.cancel(id);
  },

  /** Cancels a touch whose end the host will not report. */
  lose(id: number) {
    end(id)?.deliver('touchcancel');
  },

  /** Called when the mouse moves while no button is pressed. `point` is null when the mouse leaves the game. */
  hover(point: Point | null) {
    const node = point && topmost(point);
    if (node === hovered) return;
    const left = hovered;
    hovered = node;
    if (left?.isRunning) left.emit('hoverend');
    node?.emit('hoverstart');
  },

  /** Positive distances scroll down. A node that scrolls sets `distance` to 0 to keep its ancestors from scrolling. */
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
