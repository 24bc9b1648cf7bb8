/** Rises within `attack` seconds, and then falls to about a third every `fall` seconds. */
export const strike = (attack: number, fall: number) => (time: number) =>
  time < attack ? time / attack : Math.exp((attack - time) / fall);

/** Rises within `attack` seconds, stays until `length`, and fades out within `release` seconds. */
export const hold = (attack: number, length: number, release: number) => (time: number) => {
  const rise = Math.min(1, time / attack);
  const fade = Math.min(1, Math.max(0, (length + release - time) / release));
  return rise * fade * fade;
};

/** Moves from one value to another within the given seconds. For a pitch, this sounds like an even movement. */
export const glide = (from: number, to: number, seconds: number) => (time: number) =>
  from * (to / from) ** Math.min(1, time / seconds);
