import { KyLinkedList } from '../../framework/KyLinkedList.ts';

/** Reuses effects that have ended, instead of building new ones. */
export class Pool<Effect> {
  readonly free = new KyLinkedList<NonNullable<Effect>>();
  readonly living = new KyLinkedList<NonNullable<Effect>>();

  /** If `make` returns null because a template isn't loaded, no effect is shown. */
  constructor(readonly make: () => Effect) {}

  take(): Effect {
    const effect = this.free.pop() ?? this.make();
    if (effect) this.living.append(effect);
    return effect;
  }

  /** Passes an effect to `start`, which must call `over` when the effect has ended. */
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
