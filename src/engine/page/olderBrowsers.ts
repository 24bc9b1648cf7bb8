/**
 * Adds functions that are missing in the browsers of older phones: iOS 15, and Android web views before Chromium 103.
 * Every entry script imports this file first.
 */

type Test = (item: unknown, index: number, list: ArrayLike<unknown>) => unknown;

/** Defines missing functions. Like the browser's own, they don't appear in `for ... in` loops. */
function define(owner: object, functions: Record<string, unknown>) {
  for (const [name, value] of Object.entries(functions)) {
    if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
  }
}

function at(this: ArrayLike<unknown>, index: number) {
  const place = Math.trunc(index) || 0;
  return this[place < 0 ? this.length + place : place];
}

function findLastIndex(this: ArrayLike<unknown>, test: Test, scope?: unknown) {
  for (let i = this.length - 1; i >= 0; i--) if (test.call(scope, this[i], i, this)) return i;
  return -1;
}

function findLast(this: ArrayLike<unknown>, test: Test, scope?: unknown) {
  return this[findLastIndex.call(this, test, scope)];
}

define(String.prototype, { at });
for (const list of [Array.prototype, Object.getPrototypeOf(Uint8Array.prototype)]) {
  define(list, { at, findLastIndex, findLast });
}

define(Object, { hasOwn: (owner: object, name: string) => !!Object.getOwnPropertyDescriptor(owner, name) });

define(AbortSignal, {
  timeout(time: number) {
    const control = new AbortController();
    setTimeout(() => control.abort(new DOMException('signal timed out', 'TimeoutError')), time);
    return control.signal;
  },
});
