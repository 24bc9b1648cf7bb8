import { expect, test } from 'vitest';
import { Sharpness } from './Sharpness.ts';

/** Simulates a game for `seconds`. Returns the resolutions that it used. */
function play(sharpness: Sharpness, rateAt: (pixels: number) => number, seconds: number) {
  const had = [sharpness.now];
  for (let time = 0; time < seconds; ) {
    const frame = 1 / Math.min(rateAt(sharpness.now), 60);
    sharpness.note(frame);
    time += frame;
    if (sharpness.now !== had.at(-1)) had.push(sharpness.now);
  }
  return had;
}

/** Simulates a graphics card that draws `rate` frames per second at 3 pixels per unit. Fewer pixels are faster. */
const card = (rate: number) => (pixels: number) => rate * (3 / pixels) ** 2;

test.each([
  ['a fast graphics card', 3, card(90), [3]],
  ['a weak graphics card', 3, card(28), [3, 2]],
  ['a very weak graphics card', 3, card(7), [3, 1.5]],
  [
    'a graphics card that gains less than expected',
    3,
    (pixels: number) => [60, 50, 38, 28][Math.floor(pixels)],
    [3, 2, 1.5],
  ],
  ['a weak graphics card and a screen with medium resolution', 2.1, card(12), [2.1, 1.5]],
  ['a weak graphics card and a screen with few pixels', 1, card(3), [1]],
  ['a phone that saves its battery', 3, () => 30, [3, 2, 3]],
  ['a slow processor', 2.6, () => 20, [2.6, 1.5, 2.6]],
])('chooses the right resolution for %s', (_phone, full, rateAt, expected) => {
  expect(play(new Sharpness(full), rateAt, 60)).toEqual(expected);
});

test.each([
  ['a fast graphics card', 90, [3]],
  ['a weak graphics card', 28, [3, 2]],
])('recognizes %s although windows open and some frames are late', (_card, rate, expected) => {
  const sharpness = new Sharpness(3);
  const had = Array.from({ length: 40 }, (_, i) => {
    const seen = play(sharpness, card(rate), 1.2);
    if (i % 4 === 0) sharpness.note(0.5);
    sharpness.windowOpens();
    return seen;
  }).flat();
  expect([...new Set(had)]).toEqual(expected);
});

test('lowers the resolution again if the processor was busy during the first attempt', () => {
  const sharpness = new Sharpness(3);
  expect(play(sharpness, card(25), 6.5)).toEqual([3, 1.5]);
  expect(play(sharpness, () => 30, 7)).toEqual([1.5, 3]);
  expect(play(sharpness, card(20), 60)).toEqual([3, 1.5]);
});

test('keeps the resolution while windows open one after the other', () => {
  const sharpness = new Sharpness(3);
  for (let i = 0; i < 40; i++) {
    sharpness.windowOpens();
    sharpness.note(0.2);
    expect(play(sharpness, card(90), 0.5)).toEqual([3]);
  }
});
