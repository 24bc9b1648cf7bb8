/** Smallest audible amplitude. Encoders add weaker noise before a clip, which must not count as its start. */
const HEARD = 0.02;

/** Returns the seconds of silence at the start of a sound. */
export const onsetOf = (samples: Float32Array, rate: number) =>
  samples.findIndex((sample) => Math.abs(sample) > HEARD) / rate;
