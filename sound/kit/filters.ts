/*
 * Runs a signal through one recursive filter that reads its cutoff anew for each sample and yields
 * low, band and high outputs together, of which each exported function picks one.
 */
import { type Curve, RATE, type Signal, valueAt } from './signal.ts';

/** A filter whose cutoff frequency can change with time. A `resonance` above 1 emphasizes tones near that frequency. */
function filter(samples: Signal, cutoff: Curve, resonance: number, pick: 'low' | 'band' | 'high'): Signal {
  const out = new Float32Array(samples.length);
  let [first, second] = [0, 0];
  for (let i = 0; i < samples.length; i++) {
    // The cap, 14400 Hz at a `RATE` of 32000, keeps the tangent finite and positive, since it
    // grows without limit towards half of `RATE`.
    const g = Math.tan((Math.PI * Math.min(valueAt(cutoff, i / RATE), RATE * 0.45)) / RATE);
    const high = (samples[i] - (1 / resonance + g) * first - second) / (1 + g / resonance + g * g);
    const band = g * high + first;
    const low = g * band + second;
    // Updated last, because `band` and `low` need the state left by the previous sample.
    first = g * high + band;
    second = g * band + low;
    // Dividing by `resonance` keeps a tone at the cutoff at its original volume, however narrow
    // the band.
    out[i] = pick === 'low' ? low : pick === 'high' ? high : band / resonance;
  }
  return out;
}

export const lowpass = (samples: Signal, cutoff: Curve, resonance = 0.7) =>
  filter(samples, cutoff, resonance, 'low');
export const highpass = (samples: Signal, cutoff: Curve, resonance = 0.7) =>
  filter(samples, cutoff, resonance, 'high');
export const bandpass = (samples: Signal, cutoff: Curve, resonance = 1) =>
  filter(samples, cutoff, resonance, 'band');
