/** Samples per second. */
export const RATE = 32000;

/** One channel of sound. */
export type Signal = Float32Array;

/** A fixed value, or one that depends on the time in seconds. */
export type Curve = number | ((time: number) => number);

export const valueAt = (curve: Curve, time: number) => (typeof curve === 'number' ? curve : curve(time));

export function signal(seconds: number, value: (time: number) => number): Signal {
  const samples = new Float32Array(Math.round(seconds * RATE));
  for (let i = 0; i < samples.length; i++) samples[i] = value(i / RATE);
  return samples;
}

export function gain(samples: Signal, curve: Curve): Signal {
  return samples.map((sample, i) => sample * valueAt(curve, i / RATE));
}

export interface Layer {
  sound: Signal;
  /** Start in seconds. */
  from?: number;
  gain?: number;
}

/** Mixes sounds. The result is long enough for all of them to play to their ends. */
export function layers(...parts: Layer[]): Signal {
  const ends = parts.map(({ sound, from = 0 }) => Math.round(from * RATE) + sound.length);
  const mix = new Float32Array(Math.max(...ends));
  parts.forEach(({ sound, gain = 1 }, i) => {
    const start = ends[i] - sound.length;
    for (let j = 0; j < sound.length; j++) mix[start + j] += sound[j] * gain;
  });
  return mix;
}

/** Applies an effect such as an echo to a loop. Echoes of the last notes are added to the start. */
export function processLoop(loop: Signal, process: (samples: Signal) => Signal): Signal {
  const twice = new Float32Array(loop.length * 2);
  twice.set(loop);
  twice.set(loop, loop.length);
  return process(twice).slice(loop.length, loop.length * 2);
}
