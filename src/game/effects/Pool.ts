import { KyLinkedList } from '../../framework/KyLinkedList.ts';

/** Effects that run again and again: those that are over wait for the next time, the first to end first. */
export class Pool<Effect> {
  readonly free = new KyLinkedList<NonNullable<Effect>>();
  readonly living = new KyLinkedList<NonNullable<Effect>>();

  /** It may give nothing. Then there is no effect. */
  constructor(readonly make: () => Effect) {}

  take(): Effect {
    const effect = this.free.pop() ?? this.make();
    if (effect) this.living.append(effect);
    return effect;
  }

  /** `start` gets an effect, and what tells that it is over. */
  run(start: (effect: NonNullable<Effect>, over: () => void) => void) {
    const effect = this.take();
    if (effect) start(effect, () => this.giveBack(effect));
  }

  giveBack(effect: NonNullable<Effect>) {
    if (!this.living.search(effect)) return;
    this.living.remove(effect);
    this.free.append(effect);
  }

  release(destroy: (effect: NonNullable<Effect>) => void) {
    for (const list of [this.living, this.free]) {
      list.each((effect) => destroy(effect));
      list.clear();
    }
  }
}
