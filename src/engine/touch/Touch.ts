import type { SceneNode } from '../scene/SceneNode.ts';
import { contains, type Point } from '../scene/space.ts';
import { filter, type TouchEvent } from './filter.ts';

/**
 * A finger on the screen, or the mouse with its button down. All its events go to the node on which it began, and to
 * the node's ancestors. Each event is sent twice, for example as 'capture-touchstart' from the root down to the node,
 * and then as 'touchstart' from the node up to the root.
 */
export class Touch implements Point {
  /** In design units from the lower left corner of the screen. */
  x: number;
  y: number;
  readonly start: Point;
  /** Time at which the last event happened, in milliseconds on the host's steady clock. */
  time = 0;
  /** True if the touch has ended or its node is gone. No more events follow. */
  over = false;
  #node: SceneNode;
  readonly #scale: Point;
  #isStopped = false;

  constructor(
    readonly id: number,
    node: SceneNode,
    { x, y }: Point,
  ) {
    this.#node = node;
    this.x = x;
    this.y = y;
    this.start = { x, y };
    this.#scale = { x: node.scaleX, y: node.scaleY };
  }

  get node() {
    return this.#node;
  }

  /** True if the touch is on its node. If the node shrinks while pressed, its original area counts. */
  get isInside() {
    const { x, y } = this.#node.toLocal(this);
    const { scaleX, scaleY, box } = this.#node;
    return contains(box, { x: (x * scaleX) / this.#scale.x, y: (y * scaleY) / this.#scale.y });
  }

  /** Hides the current event from the ancestors of the node that handles it. */
  stopPropagation() {
    this.#isStopped = true;
  }

  /** Gives the touch to `node`, an ancestor of the touched node. The touched node receives 'touchcancel'. */
  takeOver(node: SceneNode) {
    const pressed = this.#node;
    if (pressed === node) return;
    filter.pass(this, node);
    this.#node = node;
    this.#scale.x = node.scaleX;
    this.#scale.y = node.scaleY;
    this.#send('touchcancel', pathUp(pressed, node));
  }

  deliver(event: TouchEvent) {
    if (filter.admits(event, this)) this.#send(event, pathUp(this.#node));
  }

  #send(event: TouchEvent, path: SceneNode[]) {
    const owner = this.#node;
    this.#isStopped = false;
    for (const node of [...path].reverse()) {
      if (node.isRunning) node.emit(`capture-${event}`, this);
      if (this.#node !== owner) return;
    }
    for (const node of path) {
      if (node.isRunning) node.emit(event, this);
      if (this.#isStopped || this.#node !== owner) return;
    }
  }
}

/** Returns a node and its ancestors. Stops before `end`. */
function pathUp(from: SceneNode, end: SceneNode | null = null) {
  const path: SceneNode[] = [];
  for (let node: SceneNode | null = from; node && node !== end; node = node.parent) path.push(node);
  return path;
}
