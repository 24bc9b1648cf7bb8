/** Rises within `attack` seconds and falls to a third in each `fall` after it. */
export const strike = (attack: number, fall: number) => (time: number) =>
  time < attack ? time / attack : Math.exp((attack - time) / fall);

/** Rises, holds until `length`, and fades within `release`. */
export const hold = (attack: number, length: number, release: number) => (time: number) => {
  const rise = Math.min(1, time / attack);
  const fade = Math.min(1, Math.max(0, (length + release - time) / release));
  return rise * fade * fade;
};

/** From one value to another within the given seconds, even to the ear. */
export const glide = (from: number, to: number, seconds: number) => (time: number) =>
  from * (to / from) ** Math.min(1, time / seconds);
