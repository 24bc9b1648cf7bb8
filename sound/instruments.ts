import { glide, hold, strike } from './kit/envelopes.ts';
import { bandpass, highpass, lowpass } from './kit/filters.ts';
import { gain, layers, type Signal } from './kit/signal.ts';
import { noise, saw, sine, string, struck } from './kit/tones.ts';

/** Returns the sound of one note. `pitch` is in hertz, the note is held for `seconds`, and `force` goes from 0 to 1. */
export type Instrument = (pitch: number, seconds: number, force: number) => Signal;

/** Factor for the length of a note. High notes fade sooner, as on real instruments. */
const shorter = (pitch: number) => Math.min(1.4, (440 / pitch) ** 0.5);

/** Wooden bars: a round tone with a short knock. */
export const marimba: Instrument = (pitch, _, force) => {
  const fall = 0.28 * shorter(pitch);
  const body = struck(fall * 6, pitch, [
    [1, 1, fall],
    [3.93, 0.22 * force, fall / 4],
    [9.2, 0.08 * force, fall / 12],
  ]);
  return gain(body, strike(0.002, 10));
};

/** Small bells, as in a music box. */
export const celesta: Instrument = (pitch, _, force) => {
  const fall = 0.55 * shorter(pitch);
  const body = struck(fall * 5.5, pitch, [
    [1, 1, fall],
    [2, 0.28, fall * 0.6],
    [3.01, 0.16 * force, fall * 0.35],
    [5.42, 0.07 * force, fall * 0.15],
  ]);
  return gain(body, strike(0.002, 10));
};

/** A steel pan, whose overtones grow just after the stroke. */
export const steelPan: Instrument = (pitch, _, force) => {
  const fall = 0.34 * shorter(pitch);
  const body = struck(fall * 6, pitch, [[1, 1, fall]]);
  const overtones = struck(fall * 6, pitch, [
    [2.003, 0.62, fall * 0.7],
    [3.01, 0.3 * force, fall * 0.45],
    [4.02, 0.12 * force, fall * 0.3],
  ]);
  return layers(
    { sound: gain(body, strike(0.003, 10)) },
    { sound: gain(overtones, (t) => 1 - Math.exp(-t / 0.018)) },
  );
};

/** Nylon strings: a guitar in low notes, a ukulele in high ones. */
export const guitar: Instrument = (pitch, seconds, force) =>
  gain(
    lowpass(string(Math.min(2, seconds + 0.4), pitch, 0.5, 0.25 + 0.3 * force, Math.round(pitch)), 5600),
    hold(0.002, seconds, 0.35),
  );

/** A lute with a short neck: brighter than the guitar, with two strings for each note. */
export const lute: Instrument = (pitch, seconds, force) => {
  const held = hold(0.001, seconds, 0.3);
  const course = (offset: number) =>
    string(seconds + 0.35, pitch * offset, 0.32, 0.5 + 0.4 * force, offset * 1000);
  return gain(lowpass(layers({ sound: course(0.9985) }, { sound: course(1.0015) }), 5200), held);
};

/** A wooden flute: breath at the start, and a slow vibrato on long notes. */
export const flute: Instrument = (pitch, seconds, force) => {
  const length = seconds + 0.12;
  const tremble = (time: number) =>
    pitch *
    (1 +
      0.0045 * Math.min(1, Math.max(0, time - 0.18) * 4) * Math.sin(time * 33) -
      0.012 * Math.exp(-time / 0.02));
  const breath = gain(
    bandpass(noise(length, Math.round(pitch)), pitch * 2, 3),
    (t) => 0.05 + 0.3 * Math.exp(-t / 0.03),
  );
  const body = layers(
    { sound: sine(length, tremble) },
    { sound: sine(length, (time) => 2 * tremble(time)), gain: 0.2 * force },
    { sound: sine(length, (time) => 3 * tremble(time)), gain: 0.09 * force },
    { sound: breath, gain: 0.5 },
  );
  return gain(body, hold(0.025, seconds * 0.92, 0.12));
};

/** Three strings that start softly and are slightly out of tune with each other. For accompaniment. */
export const strings: Instrument = (pitch, seconds) => {
  const length = seconds + 0.6;
  const one = (offset: number, start: number) => ({ sound: saw(length, pitch * offset), from: start });
  const choir = layers(one(0.9965, 0), one(1, 0.003), one(1.0038, 0.007));
  return gain(lowpass(choir, Math.min(2400, pitch * 4)), hold(0.16, seconds, 0.6));
};

/** Synthesizer brass. Each note becomes brighter at its start. */
export const horn: Instrument = (pitch, seconds, force) => {
  const length = seconds + 0.15;
  const pair = layers({ sound: saw(length, pitch * 0.998) }, { sound: saw(length, pitch * 1.0022) });
  const opening = (time: number) =>
    pitch * (1.6 + 4.5 * force * (1 - Math.exp(-time / 0.04)) * (0.45 + 0.55 * Math.exp(-time / 0.3)));
  return gain(lowpass(pair, opening, 0.9), hold(0.018, seconds * 0.9, 0.15));
};

/** A round bass tone with a soft pluck at the start. */
export const bass: Instrument = (pitch, seconds, force) => {
  const length = seconds + 0.08;
  const edge = lowpass(saw(length, pitch), glide(pitch * (4 + 4 * force), pitch * 2, 0.15));
  const body = layers({ sound: sine(length, pitch) }, { sound: edge, gain: 0.45 });
  return gain(gain(body, hold(0.006, seconds * 0.85, 0.08)), (time) => 0.55 + 0.45 * Math.exp(-time / 0.25));
};

// drums, which ignore the pitch

export const kick: Instrument = (_, __, force) =>
  gain(
    sine(0.28, (time) => 52 + 110 * Math.exp(-time / 0.022)),
    strike(0.002, 0.07 + 0.02 * force),
  );

export const tom: Instrument = (_, __, force) =>
  gain(
    sine(0.45, (time) => 105 + 60 * Math.exp(-time / 0.05) * force),
    strike(0.002, 0.11),
  );

export const snare: Instrument = (_, __, force) =>
  layers(
    { sound: gain(bandpass(noise(0.2, 3), 2600, 0.6), strike(0.001, 0.045 + 0.02 * force)) },
    { sound: gain(sine(0.12, glide(230, 180, 0.05)), strike(0.001, 0.03)), gain: 0.7 },
  );

export const clap: Instrument = () =>
  gain(bandpass(noise(0.22, 5), 1500, 1.2), (time) => {
    const hands = time < 0.024 ? Math.exp(-(time % 0.012) / 0.004) : Math.exp((0.024 - time) / 0.045);
    return hands;
  });

export const shaker: Instrument = (_, __, force) =>
  gain(
    highpass(noise(0.11, 7), 6000),
    (time) => Math.sin(Math.min(1, time / (0.05 + 0.03 * force)) * Math.PI) ** 2,
  );

export const woodblock: Instrument = (_, __, force) =>
  struck(0.12, force > 0.7 ? 980 : 740, [
    [1, 1, 0.018],
    [2.7, 0.3, 0.007],
  ]);

/** A goblet drum, struck in the middle when loud, and at the rim when soft. */
export const goblet: Instrument = (_, __, force) =>
  force > 0.7
    ? gain(
        sine(0.35, (time) => 92 + 40 * Math.exp(-time / 0.02)),
        strike(0.002, 0.09),
      )
    : layers(
        {
          sound: struck(0.1, 430, [
            [1, 0.6, 0.022],
            [2.3, 0.4, 0.012],
          ]),
        },
        { sound: gain(highpass(noise(0.06, 9), 3000), strike(0.001, 0.012)), gain: 0.5 },
      );
