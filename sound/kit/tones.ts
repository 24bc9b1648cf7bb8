import { seededRandom } from '../../math/index.ts';
import { type Curve, RATE, type Signal, signal, valueAt } from './signal.ts';

/**
 * A periodic wave. `shape` returns its value. `place` is the position within the period, from 0 to 1, and `step` is how
 * far `place` moves per sample.
 */
function wave(seconds: number, pitch: Curve, shape: (place: number, step: number) => number): Signal {
  let place = 0;
  return signal(seconds, (time) => {
    const step = valueAt(pitch, time) / RATE;
    place = (place + step) % 1;
    return shape(place, step);
  });
}

export const sine = (seconds: number, pitch: Curve) =>
  wave(seconds, pitch, (place) => Math.sin(place * 2 * Math.PI));

/** Smooths the jump of a sawtooth wave. */
function jumpCorrection(place: number, step: number) {
  if (place < step) return 2 * (place / step) - (place / step) ** 2 - 1;
  if (place > 1 - step) return ((place - 1) / step) ** 2 + 2 * ((place - 1) / step) + 1;
  return 0;
}

export const saw = (seconds: number, pitch: Curve) =>
  wave(seconds, pitch, (place, step) => 2 * place - 1 - jumpCorrection(place, step));

export function noise(seconds: number, seed = 1): Signal {
  const random = seededRandom(seed);
  return signal(seconds, () => random.between(-1, 1));
}

/**
 * Overtones that fade at different speeds. An overtone's frequency is `multiple` times that of the note. After `fall`
 * seconds, about a third of its volume is left.
 */
export type Partials = readonly (readonly [multiple: number, strength: number, fall: number])[];

export function struck(seconds: number, pitch: number, partials: Partials): Signal {
  const audible = partials.filter(([multiple]) => pitch * multiple < RATE * 0.45);
  return signal(seconds, (time) => {
    let sum = 0;
    for (const [multiple, strength, fall] of audible) {
      sum += strength * Math.exp(-time / fall) * Math.sin(2 * Math.PI * pitch * multiple * time);
    }
    return sum;
  });
}

/**
 * A plucked string: a burst of noise that repeats and becomes duller. Its volume falls to about a third every `fall`
 * seconds.
 */
export function string(seconds: number, pitch: number, fall: number, brightness: number, seed = 1): Signal {
  const period = RATE / pitch - 0.5;
  const length = Math.floor(period);
  const rest = period - length;
  const random = seededRandom(seed);
  const line = new Float32Array(length + 2);
  let soft = 0;
  for (let i = 0; i < line.length; i++) {
    soft += brightness * (random.between(-1, 1) - soft);
    line[i] = soft;
  }
  const keep = Math.exp(-1 / (pitch * fall));
  let head = 0;
  let last = 0;
  const read = (back: number) => line[(head - back + 2 * line.length) % line.length];
  return signal(seconds, () => {
    const delayed = read(length) * (1 - rest) + read(length + 1) * rest;
    const next = keep * 0.5 * (delayed + last);
    last = delayed;
    line[head] = next;
    head = (head + 1) % line.length;
    return next;
  });
}
