import { celesta, horn, steelPan, tom } from '../instruments.ts';
import { glide, strike } from '../kit/envelopes.ts';
import { lowpass } from '../kit/filters.ts';
import { withLoudness } from '../kit/loudness.ts';
import { pitch } from '../kit/notes.ts';
import { gain, layers, type Signal } from '../kit/signal.ts';
import { noise, sine } from '../kit/tones.ts';
import { withReverb } from '../kit/withReverb.ts';

/** An explosion: noise that becomes duller, and a thump. */
function blast(seconds: number, seed: number): Signal {
  const cloud = lowpass(noise(seconds, seed), glide(5200, 180, seconds * 0.6));
  const thump = sine(seconds, (time) => 70 + 170 * Math.exp(-time / (seconds * 0.08)));
  return layers(
    { sound: gain(cloud, strike(0.003, seconds * 0.16)) },
    { sound: gain(thump, strike(0.003, seconds * 0.18)), gain: 0.5 },
  );
}

/** Sound of a target that bursts into coins: short and round, with a pop at the start. */
export function planeBomb() {
  const pop = gain(sine(0.12, glide(pitch('C5'), pitch('C6'), 0.06)), strike(0.004, 0.03));
  return withLoudness([withReverb(0.7, 0.15, { sound: blast(0.65, 11) }, { sound: pop, gain: 0.7 })], -18);
}

/** Sound of a boss that explodes: three explosions, the last one the largest, and then coins. */
export function bossBomb() {
  const bursts = [
    { sound: blast(0.6, 12), gain: 0.6 },
    { sound: blast(0.7, 13), from: 0.17, gain: 0.7 },
    { sound: blast(1.9, 14), from: 0.38 },
    { sound: steelPan(pitch('C5'), 0.5, 1), from: 0.42, gain: 0.3 },
    { sound: steelPan(pitch('G5'), 0.5, 1), from: 0.42, gain: 0.3 },
    ...['G6', 'E7', 'C7', 'G7', 'E7', 'C7', 'G6'].map((name, i) => ({
      sound: celesta(pitch(name), 0.3, 0.6),
      from: 0.7 + i * 0.09,
      gain: 0.12,
    })),
  ];
  return withLoudness([withReverb(2.3, 0.35, ...bursts)], -18);
}

/** Sound for the announcement of a boss: low horns call twice, with drums. */
export function bossCome() {
  const call = (names: string, from: number, seconds: number) =>
    names.split(' ').map((name) => ({ sound: horn(pitch(name), seconds, 1), from, gain: 0.5 }));
  const drum = (from: number, strength: number) => ({ sound: tom(0, 0, 1), from, gain: strength });
  const parts = [
    ...call('A2 A3 E4', 0, 0.28),
    ...call('A2 A3 E4', 0.36, 0.28),
    ...call('C3 C4 G4', 0.72, 0.6),
    ...call('A2 A3 E4', 1.44, 0.28),
    ...call('D3 A3 D4 A4', 1.8, 0.85),
    ...[0, 0.36, 0.72, 1.44, 1.8].map((from) => drum(from, 1.2)),
    ...[1.08, 1.17, 1.26, 1.35].map((from, i) => drum(from, 0.4 + i * 0.15)),
  ];
  return withLoudness([withReverb(2.9, 0.4, ...parts)], -17);
}
