/** Text of the last error, by callback. */
const lastErrors = new WeakMap<object, string>();

export const failures = {
  /** Replaced when the game starts, and in tests, where errors must fail the test. */
  report(error: unknown) {
    console.error(error);
  },
};

/**
 * Calls a callback that was passed to the engine. If it throws, the error is logged and the engine goes on with the
 * other callbacks. An error that repeats, for example in every frame, is logged once.
 */
export function attempt<Values extends unknown[], Result>(
  owner: unknown,
  callback: (...values: Values) => Result,
  ...values: Values
): Result | undefined {
  try {
    return callback.apply(owner, values);
  } catch (error) {
    const text = String((error as Error)?.stack ?? error);
    if (lastErrors.get(callback) === text) return undefined;
    lastErrors.set(callback, text);
    failures.report(error);
    return undefined;
  }
}
