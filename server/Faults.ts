interface Planned<Value> {
  count: number;
  value: Value;
}

/** What tests make go wrong. Without test commands nothing is planned here. */
export class Faults {
  readonly #refusals = new Map<number, Planned<{ code: number; message: string }>>();
  readonly #holds = new Map<number | string, Planned<number>>();
  #closedUntil = { gate: 0, http: 0 };

  refuse(id: number, count: number, code: number, message: string) {
    this.#refusals.set(id, { count, value: { code, message } });
  }

  /** The answers to an id, or to addresses that contain a text, come late by so many milliseconds, or never. */
  hold(answersTo: number | string, count: number, delay: number) {
    this.#holds.set(answersTo, { count, value: delay });
  }

  goAway(milliseconds: number, withHttp: boolean) {
    const until = performance.now() + milliseconds;
    this.#closedUntil = { gate: until, http: withHttp ? until : 0 };
  }

  isAway(part: 'gate' | 'http'): boolean {
    return performance.now() < this.#closedUntil[part];
  }

  nextRefusal(id: number) {
    return take(this.#refusals, id);
  }

  /** Runs the answer now, later or never. */
  answer(id: number, send: () => void) {
    delay(take(this.#holds, id), send);
  }

  /** The same for an address. */
  answerAddress(path: string, send: () => void) {
    const key = [...this.#holds.keys()].find((part) => typeof part === 'string' && path.includes(part));
    delay(key === undefined ? undefined : take(this.#holds, key), send);
  }
}

function take<Key, Value>(plans: Map<Key, Planned<Value>>, key: Key): Value | undefined {
  const planned = plans.get(key);
  if (!planned) return undefined;
  planned.count--;
  if (planned.count <= 0) plans.delete(key);
  return planned.value;
}

function delay(milliseconds: number | undefined, send: () => void) {
  if (milliseconds === undefined) send();
  else if (milliseconds < Number.POSITIVE_INFINITY) setTimeout(send, milliseconds);
}
