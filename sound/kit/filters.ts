import { at, type Curve, RATE, type Signal } from './signal.ts';

/** A filter whose corner may move while it sounds. Above a sharpness of 1 it rings at its corner. */
function filter(samples: Signal, corner: Curve, sharpness: number, pick: 'low' | 'band' | 'high'): Signal {
  const out = new Float32Array(samples.length);
  let [first, second] = [0, 0];
  for (let i = 0; i < samples.length; i++) {
    const g = Math.tan((Math.PI * Math.min(at(corner, i / RATE), RATE * 0.45)) / RATE);
    const high = (samples[i] - (1 / sharpness + g) * first - second) / (1 + g / sharpness + g * g);
    const band = g * high + first;
    const low = g * band + second;
    first = g * high + band;
    second = g * band + low;
    out[i] = pick === 'low' ? low : pick === 'high' ? high : band / sharpness;
  }
  return out;
}

export const lowpass = (samples: Signal, corner: Curve, sharpness = 0.7) =>
  filter(samples, corner, sharpness, 'low');
export const highpass = (samples: Signal, corner: Curve, sharpness = 0.7) =>
  filter(samples, corner, sharpness, 'high');
export const bandpass = (samples: Signal, corner: Curve, sharpness = 1) =>
  filter(samples, corner, sharpness, 'band');
