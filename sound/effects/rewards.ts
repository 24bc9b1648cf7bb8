import { celesta, marimba, steelPan } from '../instruments.ts';
import { glide, strike } from '../kit/envelopes.ts';
import { bandpass, highpass } from '../kit/filters.ts';
import { withLoudness } from '../kit/loudness.ts';
import { pitch } from '../kit/notes.ts';
import { gain, type Layer, layers, type Signal } from '../kit/signal.ts';
import { noise, sine, struck } from '../kit/tones.ts';
import { withReverb } from '../kit/withReverb.ts';

/** Plays notes such as "C5 E5 G5" on one instrument. `step` is the number of seconds from one note to the next. */
function run(instrument: typeof celesta, notes: string, from: number, step: number): Layer {
  const sounds = notes
    .split(' ')
    .map((name, i) => ({ sound: instrument(pitch(name), 0.3, 1), from: i * step }));
  return { sound: layers(...sounds), from };
}

/** The sound of a coin: two tones so close together that they shimmer. */
const coin = (name: string): Signal =>
  gain(
    struck(0.3, pitch(name), [
      [1, 1, 0.07],
      [1.006, 0.6, 0.05],
      [2.76, 0.35, 0.03],
      [5.1, 0.12, 0.012],
    ]),
    strike(0.001, 1),
  );

/** Sound of new gold: three coins with rising notes. */
export function addGold() {
  const coins = [
    { sound: coin('D6') },
    { sound: coin('G6'), from: 0.055 },
    { sound: coin('D7'), from: 0.11, gain: 0.8 },
  ];
  return withLoudness([withReverb(0.45, 0.2, ...coins)], -25);
}

/** Sound of a large win: a rush of air, the slam of the plate that shows the amount, and glitter. */
export function dish() {
  const rush = gain(bandpass(noise(0.2, 4), glide(500, 4200, 0.18), 1.5), (time) => (time / 0.2) ** 2);
  const slam = gain(
    sine(0.4, (time) => 70 + 110 * Math.exp(-time / 0.03)),
    strike(0.002, 0.09),
  );
  const parts = [
    { sound: rush, gain: 0.7 },
    { sound: slam, from: 0.18, gain: 1.1 },
    run(steelPan, 'C5 G5 C6 E6', 0.18, 0),
    { ...run(celesta, 'G6 C7 E7 G6 C7', 0.28, 0.07), gain: 0.4 },
  ];
  return withLoudness([withReverb(1.4, 0.35, ...parts)], -17);
}

export function getReward() {
  const parts = [
    run(marimba, 'C5 E5 G5', 0, 0.09),
    { ...run(celesta, 'C6 E6 G6', 0, 0.09), gain: 0.7 },
    { ...run(steelPan, 'C5 E5 G5 C6', 0.29, 0), gain: 0.8 },
    { ...run(celesta, 'C7 G6 E7 C7 G7', 0.33, 0.08), gain: 0.4 },
    { sound: gain(highpass(noise(0.5, 8), 7000), strike(0.05, 0.12)), from: 0.29, gain: 0.12 },
  ];
  return withLoudness([withReverb(1.6, 0.35, ...parts)], -17);
}
