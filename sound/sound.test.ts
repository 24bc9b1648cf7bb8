import { expect, test } from 'vitest';
import { seededRandom } from '../math/index.ts';
import { DuDoreingResPath } from '../src/framework/sound/DuDoreingResPath.ts';
import { effects, music } from './index.ts';
import { celesta } from './instruments.ts';
import { cut } from './kit/cut.ts';
import { loudness, withLoudness } from './kit/loudness.ts';
import { melody } from './kit/notes.ts';
import { reverb } from './kit/reverb.ts';
import { processLoop, RATE, type Signal, signal } from './kit/signal.ts';
import { Song } from './Song.ts';

const peak = (samples: Signal) => samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);

test('a loop with an echo sounds the same wherever it starts', () => {
  const random = seededRandom(1);
  const burst = signal(3, (time) => (time < 0.1 ? random.between(-1, 1) : 0));
  const turned = (samples: Signal, by: number) => samples.map((_, i) => samples.at(i - by) ?? 0);
  const late = Math.round(2.95 * RATE);
  const expected = turned(processLoop(burst, reverb), late);
  const heard = processLoop(turned(burst, late), reverb);
  expect(peak(expected.subarray(0, RATE / 2))).toBeGreaterThan(0.05);
  expect(peak(heard.map((sample, i) => sample - expected[i]))).toBeLessThan(0.002);
});

test('the pieces of a loop add up to the loop, and none starts with an incomplete note', () => {
  const random = seededRandom(1);
  const loop = signal(3, () => random.between(-1, 1));
  const pieces = cut(loop, 3);
  const fade = pieces[0].length - RATE;
  const heard = new Float32Array(loop.length);
  pieces.forEach((piece, i) => {
    for (const [j, sample] of piece.entries()) heard[(i * RATE + j) % loop.length] += sample;
    expect(piece.subarray(fade, RATE)).toEqual(loop.subarray(i * RATE, (i + 1) * RATE - fade));
    expect(Math.abs(piece[0]) + Math.abs(piece.at(-1) ?? 1)).toBeLessThan(0.01);
  });
  const late = heard.map((sample, i) => sample - (loop.at(i - fade) ?? 0));
  expect(peak(late)).toBeLessThan(1e-6);
});

test('clips of any volume get the same loudness, without clipping', () => {
  const tone = (strength: number) => signal(1, (time) => strength * Math.sin(time * 2 * Math.PI * 500));
  for (const strength of [0.001, 0.3, 5])
    expect(loudness(...withLoudness([tone(strength)], -20))).toBeCloseTo(-20, 1);
  expect(peak(withLoudness([tone(1)], 10)[0])).toBeLessThanOrEqual(0.851);
});

test('every sound of the game has a clip, and every clip is used', () => {
  const clips = Object.keys({ ...music, ...effects });
  expect([...new Set(Object.values<string>(DuDoreingResPath))].sort()).toEqual(clips.sort());
});

test('effects end in silence, and the most frequent ones are the softest', () => {
  const clips = Object.entries(effects).map(([name, play]) => {
    const [samples] = play();
    expect(peak(samples), name).toBeLessThanOrEqual(0.851);
    expect(peak(samples.subarray(-32)), name).toBeLessThan(0.002);
    return { name, length: samples.length, loudness: loudness(samples) };
  });
  const first = (key: 'length' | 'loudness', count: number) =>
    clips
      .toSorted((a, b) => a[key] - b[key])
      .slice(0, count)
      .map(({ name }) => name);
  expect(first('length', 1)).toEqual(['zaderuve_bullet']);
  expect(first('loudness', 2)).toEqual(['zaderuve_bullet', 'zaderuve_add_gold']);
});

test('a note at the end of a song continues at its start', () => {
  const song = new Song(0.5, 'C');
  song.play(celesta, melody('-:7 C5'), { reverb: 0 });
  const [left] = song.finish(-20);
  const at = (i: number) => left.at(i) ?? 0;
  const bend = (i: number) => Math.abs(at(i) - 2 * at(i - 1) + at(i - 2));
  const before = Math.max(...Array.from({ length: 1000 }, (_, i) => bend(-i - 1)));
  expect(peak(left.subarray(0, 1000))).toBeGreaterThan(0.8 * peak(left.subarray(-1000)));
  expect(Math.max(bend(0), bend(1))).toBeLessThanOrEqual(before);
});

test('a part is silent in the rounds that its bars leave out', () => {
  const song = new Song(0.5, 'C', 3);
  song.play(celesta, melody('C5 -:7'), { reverb: 0, bars: '1-1 3-3' });
  const [left] = song.finish(-20);
  const rounds = [0, 2, 4].map((start) => peak(left.subarray((start + 0.1) * RATE, (start + 0.5) * RATE)));
  expect(left).toHaveLength(6 * RATE);
  expect(rounds.map((strength) => strength > 0.05)).toEqual([true, false, true]);
});

test('rejects a bar of the wrong length', () => {
  expect(melody('C5:4 - E5:3 | G5:8')).toHaveLength(3);
  expect(() => melody('C5:4 E5:3')).toThrow('bar 1 has 7');
});
