/** Above what an encoder smears in front of a clip, and below the first moment of every clip that is played on time. */
const HEARD = 0.02;

/** Seconds until something is heard. */
export const onsetOf = (samples: Float32Array, rate: number) =>
  samples.findIndex((sample) => Math.abs(sample) > HEARD) / rate;
