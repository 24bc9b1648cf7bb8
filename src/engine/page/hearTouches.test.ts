import { expect, test, vi } from 'vitest';
import { hearTouches } from './hearTouches.ts';

test('cancels touches whose end was never reported when a new touch is the only one on the screen', () => {
  const heard: Record<string, (event: object) => void> = {};
  const canvas = {
    addEventListener: (name: string, hear: () => void) => Object.assign(heard, { [name]: hear }),
    setPointerCapture: () => {},
    getBoundingClientRect: () => ({ left: 0, top: 0 }),
    style: {},
  };
  vi.stubGlobal('window', { addEventListener: () => {} });
  vi.stubGlobal('document', { addEventListener: () => {} });
  const lose = vi.fn();
  hearTouches(canvas as never, { down: () => {}, hover: () => {}, lose } as never);
  const press = (pointerId: number, isPrimary: boolean) => {
    heard.pointerdown({ button: 0, pointerId, isPrimary });
    return lose.mock.calls.splice(0).flat();
  };
  expect([press(1, true), press(2, false), press(3, true), press(4, true)]).toEqual([[], [], [1, 2], [3]]);
  vi.unstubAllGlobals();
});
