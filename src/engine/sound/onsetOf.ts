/**
 * Smallest audible amplitude. It is above the noise that encoders add before a clip, and below the start of all clips
 * for which timing matters.
 */
const HEARD = 0.02;

/** Returns the seconds of silence at the start of a sound. */
export const onsetOf = (samples: Float32Array, rate: number) =>
  samples.findIndex((sample) => Math.abs(sample) > HEARD) / rate;
