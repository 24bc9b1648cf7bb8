import type { SceneNode } from '../scene/SceneNode.ts';
import { contains, type Point } from '../scene/space.ts';
import { filter, type TouchEvent } from './filter.ts';

/**
 * A finger, or the mouse with its button down. All its events go to the node on which it began: down through
 * the parents as 'capture-touchstart' and so on, then as 'touchstart' to the node and up again.
 */
export class Touch implements Point {
  /** In design units from the screen's bottom-left corner. */
  x: number;
  y: number;
  readonly start: Point;
  /** Of the last event, on the host's steady clock. Under load it comes to the game a good deal later. */
  time = 0;
  /** Lifted or lost, or its node is gone: nothing more comes of it. */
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

  /** On its node's rectangle, edges included. A node that shrinks while it is pressed keeps its area. */
  get isInside() {
    const { x, y } = this.#node.toLocal(this);
    const { scaleX, scaleY, box } = this.#node;
    return contains(box, { x: (x * scaleX) / this.#scale.x, y: (y * scaleY) / this.#scale.y });
  }

  /** Nothing further up hears the present event. */
  stopPropagation() {
    this.#isStopped = true;
  }

  /**
   * From now on the touch belongs to `node`, which lies above the one that had it. What was pressed hears a
   * cancel and nothing more.
   */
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

/** The node and what lies above it, without `end`. */
function pathUp(from: SceneNode, end: SceneNode | null = null) {
  const path: SceneNode[] = [];
  for (let node: SceneNode | null = from; node && node !== end; node = node.parent) path.push(node);
  return path;
}
