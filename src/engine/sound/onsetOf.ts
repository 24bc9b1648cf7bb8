/** Amplitudes up to this value count as silence, because encoders add weak noise at the start of a clip. */
const HEARD = 0.02;

/** Returns the seconds of silence at the start of a sound. */
export const onsetOf = (samples: Float32Array, rate: number) =>
  samples.findIndex((sample) => Math.abs(sample) > HEARD) / rate;
