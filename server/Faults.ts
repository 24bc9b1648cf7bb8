interface Plan<Value> {
  /** Id of a WebSocket message, or part of the address of an HTTP request. */
  key: number | string;
  /** Only messages with these field values are affected. */
  only: object;
  count: number;
  value: Value;
}

/** Failures that tests have asked the server to cause. Only servers started with `--test` accept such requests. */
export class Faults {
  readonly #refusals: Plan<{ code: number; message: string }>[] = [];
  readonly #holds: Plan<number>[] = [];
  readonly #changes: Plan<object>[] = [];
  #closedUntil = { gate: 0, http: 0 };
  /** Number of payments that will fail, beginning with the next one. */
  declines = 0;

  refuse(key: number, only: object, count: number, code: number, message: string) {
    this.#refusals.push({ key, only, count, value: { code, message } });
  }

  /**
   * Delays the next `count` responses by `delay` milliseconds. If `delay` is infinite, they are never sent. `key` is
   * the message id of the responses, or a part of the address of HTTP requests.
   */
  hold(key: number | string, only: object, count: number, delay: number) {
    this.#holds.push({ key, only, count, value: delay });
  }

  /** Replaces fields in the next `count` responses that have the message id `key`. */
  change(key: number, only: object, count: number, fields: object) {
    this.#changes.push({ key, only, count, value: fields });
  }

  goAway(milliseconds: number, withHttp: boolean) {
    const until = performance.now() + milliseconds;
    this.#closedUntil = { gate: until, http: withHttp ? until : 0 };
  }

  isAway(part: 'gate' | 'http'): boolean {
    return performance.now() < this.#closedUntil[part];
  }

  declinesPayment(): boolean {
    return this.declines > 0 && this.declines-- > 0;
  }

  nextRefusal(id: number, request: object) {
    return take(this.#refusals, id, request);
  }

  changed<Answer extends object>(id: number, answer: Answer): Answer {
    return { ...answer, ...take(this.#changes, id, answer) };
  }

  /** Calls `send` now, later or never, as planned for this message. */
  answer(id: number, answer: object, send: () => void) {
    delay(take(this.#holds, id, answer), send);
  }

  answerAddress(path: string, send: () => void) {
    delay(take(this.#holds, path), send);
  }
}

const fits = (only: object, message: object) =>
  Object.entries(only).every(([name, value]) => (message as Record<string, unknown>)[name] === value);

/** Returns the `value` of the first planned fault for this message or address. Removes the plan after `count` uses. */
function take<Value>(plans: Plan<Value>[], what: number | string, message: object = {}): Value | undefined {
  const planned = plans.find(
    ({ key, only }) =>
      (typeof what === 'string' ? what.includes(String(key)) : key === what) && fits(only, message),
  );
  if (!planned) return undefined;
  planned.count--;
  if (planned.count <= 0) plans.splice(plans.indexOf(planned), 1);
  return planned.value;
}

function delay(milliseconds: number | undefined, send: () => void) {
  if (milliseconds === undefined) send();
  else if (milliseconds < Number.POSITIVE_INFINITY) setTimeout(send, milliseconds);
}
