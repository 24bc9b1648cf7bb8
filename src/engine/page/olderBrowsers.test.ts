import { readFileSync } from 'node:fs';
import { transformWithOxc } from 'vite';
import { expect, it, vi } from 'vitest';

const isEven = (value: unknown) => Number(value) % 2 === 0;
const lists = [[], [1, 2, 3, 4, 5], Uint8Array.of(7, 8, 9), Uint8Array.of(1)] as number[][];

function ask() {
  const seen: string[] = [];
  for (const name in []) seen.push(name);
  return {
    at: ['', '云霄', ...lists].map((list) => [0, 1, -1, -9, 1.7, Number.NaN].map((place) => list.at(place))),
    last: lists.map((list) => [list.findLast(isEven), list.findLastIndex(isEven)]),
    own: [{ a: undefined }, [], Object.create({ a: 1 })].map((owner) => Object.hasOwn(owner, 'a')),
    seen,
  };
}

it('replaces missing functions with equivalent ones', async () => {
  const file = 'src/engine/page/olderBrowsers.ts';
  const { code } = await transformWithOxc(readFileSync(file, 'utf8'), file);
  const define = new Function(code);
  const owners = [
    Array.prototype,
    Object.getPrototypeOf(Uint8Array.prototype),
    String.prototype,
    Object,
    AbortSignal,
  ];
  const names = ['at', 'findLast', 'findLastIndex', 'hasOwn', 'timeout'];
  const kept = owners.map((owner) => Object.getOwnPropertyDescriptors(owner));
  const wanted = ask();
  vi.useFakeTimers();
  // the test runner needs these functions, so don't use `await` or `expect` until they are restored
  for (const owner of owners) for (const name of names) Reflect.deleteProperty(owner, name);
  const areGone = !('at' in []) && !('timeout' in AbortSignal);
  define();
  const answers = ask();
  const signal = AbortSignal.timeout(50);
  for (const [i, owner] of owners.entries()) Object.defineProperties(owner, kept[i]);

  expect(areGone).toBe(true);
  expect(answers).toEqual(wanted);
  vi.advanceTimersByTime(49);
  expect(signal.aborted).toBe(false);
  vi.advanceTimersByTime(1);
  expect(signal.reason).toMatchObject({ name: 'TimeoutError' });
  vi.useRealTimers();
});
