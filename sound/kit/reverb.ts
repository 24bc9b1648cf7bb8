import { RATE, type Signal } from './signal.ts';

/** Delays of the echoes, in seconds. */
const ECHOES = [0.0253, 0.0269, 0.029, 0.0307, 0.0322, 0.0338, 0.0353, 0.0367];
const BLURS = [0.0126, 0.01, 0.0077, 0.0051];

function echo(samples: Signal, delay: number, keep: number, out: Signal) {
  const line = new Float32Array(Math.round(delay * RATE));
  let soft = 0;
  for (let i = 0, place = 0; i < samples.length; i++, place = (place + 1) % line.length) {
    const heard = line[place];
    out[i] += heard / ECHOES.length;
    // each echo is duller than the one before, as between real walls
    soft += 0.65 * (heard - soft);
    line[place] = samples[i] + soft * keep;
  }
}

function blur(samples: Signal, delay: number) {
  const line = new Float32Array(Math.round(delay * RATE));
  for (let i = 0, place = 0; i < samples.length; i++, place = (place + 1) % line.length) {
    const heard = line[place];
    line[place] = samples[i] + heard * 0.5;
    samples[i] = heard - 0.5 * line[place];
  }
}

/** Returns the reverb without the original sound. `side` is 0 for the left ear and 1 for the right one. */
export function reverb(samples: Signal, keep = 0.8, side = 0): Signal {
  const out = new Float32Array(samples.length);
  for (const delay of ECHOES) echo(samples, delay + side * 0.0007, keep, out);
  for (const delay of BLURS) blur(out, delay + side * 0.0007);
  return out;
}
