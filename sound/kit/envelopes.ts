/** A volume that rises to 1 within `attack` seconds, and then falls to about a third in every `fall` seconds. */
export const strike = (attack: number, fall: number) => (time: number) =>
  time < attack ? time / attack : Math.exp((attack - time) / fall);

/** A volume that rises to 1 within `attack` seconds, stays there until `length`, and fades out within `release`. */
export const hold = (attack: number, length: number, release: number) => (time: number) => {
  const rise = Math.min(1, time / attack);
  const fade = Math.min(1, Math.max(0, (length + release - time) / release));
  return rise * fade * fade;
};

/** A value that moves from `from` to `to` within the given seconds. A pitch that follows it seems to move evenly. */
export const glide = (from: number, to: number, seconds: number) => (time: number) =>
  from * (to / from) ** Math.min(1, time / seconds);
