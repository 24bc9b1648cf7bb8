import { expect, test } from 'vitest';
import { Sharpness } from './Sharpness.ts';

/** Plays for so many seconds, and gives each sharpness that the picture had. */
function play(sharpness: Sharpness, rateAt: (pixels: number) => number, seconds: number, isTouched = false) {
  const had = [sharpness.now];
  for (let time = 0; time < seconds; ) {
    const frame = 1 / Math.min(rateAt(sharpness.now), 60);
    sharpness.note(frame, isTouched);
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

test('the picture changes while nobody aims, or when something new covers it', () => {
  const sharpness = new Sharpness(3);
  expect(play(sharpness, card(7), 20, true)).toEqual([3]);
  sharpness.change();
  expect(sharpness.now).toBe(1.5);
});

test('frames during which something else went on say nothing', () => {
  const sharpness = new Sharpness(3);
  for (let i = 0; i < 20; i++) {
    play(sharpness, card(7), 1);
    sharpness.forget();
  }
  // and a short trouble is over before anything changes
  play(sharpness, card(7), 1.8);
  play(sharpness, card(90), 3);
  sharpness.change();
  expect(sharpness.now).toBe(3);
});

test('windows that open one after the other cost no sharpness, though each takes a moment', () => {
  const sharpness = new Sharpness(3);
  for (let i = 0; i < 20; i++) {
    sharpness.change();
    sharpness.note(0.2, false);
    expect(play(sharpness, card(90), 0.5)).toEqual([3]);
  }
});
