import { celesta, horn, tom } from '../instruments.ts';
import { glide, hold, strike } from '../kit/envelopes.ts';
import { bandpass, lowpass } from '../kit/filters.ts';
import { withLoudness } from '../kit/loudness.ts';
import { pitch } from '../kit/notes.ts';
import { gain } from '../kit/signal.ts';
import { noise, saw } from '../kit/tones.ts';
import { withReverb } from '../kit/withReverb.ts';

/** Sound of the storm: the wind rises and falls, while glassy notes descend. */
export function skillFrozen() {
  const gust = (time: number) =>
    500 + 1500 * Math.sin(Math.min(1, time / 1.6) * Math.PI) + 250 * Math.sin(time * 19);
  const wind = gain(bandpass(noise(1.8, 21), gust, 2.5), (time) =>
    Math.sin(Math.min(1, time / 1.7) * Math.PI),
  );
  const ice = ['E7', 'C7', 'A6', 'G6', 'E6', 'C6', 'A5', 'G5'].map((name, i) => ({
    sound: celesta(pitch(name), 0.4, 1),
    from: 0.12 + i * 0.085,
    gain: 0.32,
  }));
  return withLoudness([withReverb(1.9, 0.5, { sound: wind, gain: 1.3 }, ...ice)], -18);
}

/** Sound of the rage skill: an engine speeds up, then a chord. */
export function skillViolent() {
  const engine = lowpass(saw(0.62, glide(pitch('A2'), pitch('A4'), 0.55)), glide(400, 3600, 0.55), 2);
  const chord = ['A3', 'E4', 'A4', 'C5'].map((name) => ({
    sound: horn(pitch(name), 0.45, 1),
    from: 0.58,
    gain: 0.4,
  }));
  const hit = { sound: tom(0, 0, 1), from: 0.58, gain: 0.8 };
  return withLoudness(
    [
      withReverb(
        1.5,
        0.35,
        { sound: gain(engine, (time) => (time / 0.62) ** 1.5), gain: 0.8 },
        ...chord,
        hit,
      ),
    ],
    -21,
  );
}

/** Sound when the name of a skill appears on the screen: a rush of air, then a bright chord. */
export function skillName() {
  const sweep = gain(bandpass(noise(0.3, 23), glide(400, 3800, 0.25), 1.6), hold(0.16, 0.16, 0.12));
  const chord = ['C4', 'G4', 'C5'].map((name) => ({
    sound: horn(pitch(name), 0.3, 0.9),
    from: 0.16,
    gain: 0.4,
  }));
  const bells = ['G5', 'C6'].map((name, i) => ({
    sound: celesta(pitch(name), 0.3, 1),
    from: 0.16 + i * 0.08,
    gain: 0.6,
  }));
  const shine = { sound: gain(noise(0.1, 24), strike(0.002, 0.01)), from: 0.16, gain: 0.12 };
  return withLoudness([withReverb(0.95, 0.3, { sound: sweep }, ...chord, ...bells, shine)], -18);
}
