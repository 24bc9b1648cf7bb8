import { hold } from './envelopes.ts';
import { reverb } from './reverb.ts';
import { gain, type Layer, layers, RATE, type Signal } from './signal.ts';

/**
 * Mixes the parts of an effect and adds reverb. `share` is the volume of the reverb. The result fades out and is
 * `seconds` long.
 */
export function withReverb(seconds: number, share: number, ...parts: Layer[]): Signal {
  const sound = layers(...parts, { sound: new Float32Array(1), from: seconds });
  const mix = layers({ sound }, { sound: reverb(sound, 0.78), gain: share });
  const fade = Math.min(0.25, seconds / 3);
  return gain(mix, hold(0.0005, seconds - fade, fade)).slice(0, Math.round(seconds * RATE));
}
