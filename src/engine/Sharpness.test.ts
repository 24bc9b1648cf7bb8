import { expect, test } from 'vitest';
import { Sharpness } from './Sharpness.ts';

/** Plays for so many seconds, and gives each sharpness that the picture had. */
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

/** A card that draws so many frames a second at three pixels to a point. */
const card = (rate: number) => (pixels: number) => rate * (3 / pixels) ** 2;

test.each([
  ['a good card', 3, card(90), [3]],
  ['a weak card', 3, card(28), [3, 2]],
  ['a very weak card', 3, card(7), [3, 1.5]],
  [
    'a card that wins less than it should',
    3,
    (pixels: number) => [60, 50, 38, 28][Math.floor(pixels)],
    [3, 2, 1.5],
  ],
  ['a weak card and a screen of fewer pixels', 2.1, card(12), [2.1, 1.5]],
  ['a weak card and a plain screen', 1, card(3), [1]],
  ['a phone that saves its battery', 3, () => 30, [3, 2, 3]],
  ['a late processor', 2.6, () => 20, [2.6, 1.5, 2.6]],
])('%s gets the pixels that it can draw', (_phone, full, rateAt, expected) => {
  expect(play(new Sharpness(full), rateAt, 60)).toEqual(expected);
});

test.each([
  ['a good card', 90, [3]],
  ['a weak card', 28, [3, 2]],
])('%s is known while the processor is late now and then, and windows open', (_card, rate, expected) => {
  const sharpness = new Sharpness(3);
  const had = Array.from({ length: 40 }, (_, i) => {
    const seen = play(sharpness, card(rate), 1.2);
    if (i % 4 === 0) sharpness.note(0.5);
    sharpness.windowOpens();
    return seen;
  }).flat();
  expect([...new Set(had)]).toEqual(expected);
});

test('a weak card is known in the end when the processor was late just as fewer pixels were tried', () => {
  const sharpness = new Sharpness(3);
  expect(play(sharpness, card(25), 6.5)).toEqual([3, 1.5]);
  expect(play(sharpness, () => 30, 7)).toEqual([1.5, 3]);
  expect(play(sharpness, card(20), 60)).toEqual([3, 1.5]);
});

test('windows that open one after the other cost no sharpness, though each takes a moment', () => {
  const sharpness = new Sharpness(3);
  for (let i = 0; i < 40; i++) {
    sharpness.windowOpens();
    sharpness.note(0.2);
    expect(play(sharpness, card(90), 0.5)).toEqual([3]);
  }
});
