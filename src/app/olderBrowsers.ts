// Phones whose browser gets no more updates lack these: iOS 15, and Android WebViews before Chromium 103.
const missing = (owner: object, name: string, value: unknown) =>
  name in owner || Object.defineProperty(owner, name, { value, writable: true, configurable: true });

missing(Object, 'hasOwn', (owner: object, name: string) => !!Object.getOwnPropertyDescriptor(owner, name));
missing(
  Array.prototype,
  'findLastIndex',
  function (this: unknown[], test: (item: unknown, i: number) => unknown) {
    for (let i = this.length - 1; i >= 0; i--) if (test(this[i], i)) return i;
    return -1;
  },
);
missing(Array.prototype, 'findLast', function (this: unknown[], test: (item: unknown, i: number) => unknown) {
  return this[this.findLastIndex(test)];
});
missing(AbortSignal, 'timeout', (time: number) => {
  const control = new AbortController();
  setTimeout(() => control.abort(), time);
  return control.signal;
});
