import { KyLinkedList } from '../../framework/KyLinkedList.ts';

/** Effects that run again and again: those that are over wait for the next time, the first to end first. */
export class Pool<Effect> {
  readonly free = new KyLinkedList<Effect>();
  readonly living = new KyLinkedList<Effect>();

  constructor(readonly make: () => Effect) {}

  take(): Effect {
    const effect = this.free.pop() ?? this.make();
    this.living.append(effect);
    return effect;
  }

  /** `start` gets an effect, and what tells that it is over. */
  run(start: (effect: Effect, over: () => void) => void) {
    const effect = this.take();
    start(effect, () => this.giveBack(effect));
  }

  giveBack(effect: Effect) {
    if (!this.living.search(effect)) return;
    this.living.remove(effect);
    this.free.append(effect);
  }

  release(destroy: (effect: Effect) => void) {
    for (const list of [this.living, this.free]) {
      list.each((effect) => destroy(effect));
      list.clear();
    }
  }
}
