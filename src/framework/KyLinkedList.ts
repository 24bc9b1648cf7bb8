export class LinkedNode<Element> {
  next: LinkedNode<Element> | null = null;
  previous: LinkedNode<Element> | null = null;

  constructor(readonly element: Element) {}
}

/**
 * A linked list for pools of reusable objects. A loop can remove its current element:
 *
 *     let node = list.begin();
 *     while (node !== list.end()) node = isOver(node.element) ? list.removeStep(node) : list.stepForward();
 *
 * Only one of these loops can run over a list at a time.
 */
export class KyLinkedList<Element> {
  _length = 0;
  #head: LinkedNode<Element> | null = null;
  #tail: LinkedNode<Element> | null = null;
  #step: LinkedNode<Element> | null = null;

  append(element: Element) {
    const node = new LinkedNode(element);
    node.previous = this.#tail;
    if (this.#tail) this.#tail.next = node;
    else this.#head = node;
    this.#tail = node;
    this._length++;
  }

  size() {
    return this._length;
  }

  /**
   * The first node, for loops like `for (let node = list.first; node; node = node.next)`. These loops can remove their
   * current node.
   */
  get first() {
    return this.#head;
  }

  begin() {
    this.#step = this.#head;
    return this.#step;
  }

  end(): null {
    return null;
  }

  stepForward() {
    this.#step = this.#step?.next ?? null;
    return this.#step;
  }

  /** Removes `node` during a loop with `stepForward`, and returns the next node. */
  removeStep(node: LinkedNode<Element>) {
    this.#unlink(node);
    if (this.#step === node) this.#step = node.next;
    return node.next;
  }

  remove(element: Element) {
    const node = this.#find(element);
    if (node) this.#unlink(node);
  }

  /** No code calls this yet. */
  removeAt(position: number) {
    if (position < 0 || position >= this._length) return false;
    let node = this.#head;
    for (let index = 0; index < position; index++) node = node?.next ?? null;
    if (!node) return false;
    this.#unlink(node);
    return true;
  }

  /** Removes and returns the first element. */
  pop(): Element | null {
    const node = this.#head;
    if (!node) return null;
    this.#unlink(node);
    return node.element;
  }

  search(element: Element) {
    return this.#find(element) !== null;
  }

  each<Param>(func: (element: Element, param: Param) => void, param?: Param) {
    if (typeof func !== 'function') return;
    for (let node = this.#head; node; node = node.next) func(node.element, param as Param);
  }

  clear() {
    this.#head = null;
    this.#tail = null;
    this.#step = null;
    this._length = 0;
  }

  #find(element: Element) {
    let node = this.#head;
    while (node && node.element !== element) node = node.next;
    return node;
  }

  /** Removes a node, but keeps its `next`, so that a loop that has reached this node can continue. */
  #unlink(node: LinkedNode<Element>) {
    if (node.previous) node.previous.next = node.next;
    else this.#head = node.next;
    if (node.next) node.next.previous = node.previous;
    else this.#tail = node.previous;
    this._length--;
  }
}
