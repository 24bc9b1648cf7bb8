/** The last error of each callback, as a text. */
const lastErrors = new WeakMap<object, string>();

export const failures = {
  /** Tests let them through in place of this. */
  report(error: unknown) {
    console.error(error);
  },
};

/**
 * Calls what somebody has written on top of the engine. Its failure is logged, though not in every frame anew, and
 * costs nobody else his turn.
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
