interface Plan<Value> {
  /** A message id, or part of an address. */
  key: number | string;
  /** Fields that the message must have. */
  only: object;
  count: number;
  value: Value;
}

/** What tests make go wrong. Without test commands nothing is planned here. */
export class Faults {
  readonly #refusals: Plan<{ code: number; message: string }>[] = [];
  readonly #holds: Plan<number>[] = [];
  readonly #changes: Plan<object>[] = [];
  #closedUntil = { gate: 0, http: 0 };
  /** So many payments fail from now on. */
  declines = 0;

  refuse(key: number, only: object, count: number, code: number, message: string) {
    this.#refusals.push({ key, only, count, value: { code, message } });
  }

  /** The answers to an id, or to addresses that contain a text, come late by so many milliseconds, or never. */
  hold(key: number | string, only: object, count: number, delay: number) {
    this.#holds.push({ key, only, count, value: delay });
  }

  /** The next answers to an id carry these fields. */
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

  /** Runs the answer now, later or never. */
  answer(id: number, answer: object, send: () => void) {
    delay(take(this.#holds, id, answer), send);
  }

  /** The same for an address. */
  answerAddress(path: string, send: () => void) {
    delay(take(this.#holds, path), send);
  }
}

const fits = (only: object, message: object) =>
  Object.entries(only).every(([name, value]) => (message as Record<string, unknown>)[name] === value);

/** The first plan that fits counts. */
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
