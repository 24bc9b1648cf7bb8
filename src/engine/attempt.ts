/** The last error of each callback, as text. */
const lastErrors = new WeakMap<object, string>();

export const failures = {
  /** Logs an error. The game replaces this function with its own log, and tests replace it to fail at every error. */
  report(error: unknown) {
    console.error(error);
  },
};

/** Calls a callback. If it throws an error, logs the error and returns undefined. */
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
