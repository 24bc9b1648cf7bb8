/** A volume that rises to 1 within `attack` seconds, then fades. The higher `fall` is, the slower it fades. */
export const strike = (attack: number, fall: number) => (time: number) =>
  time < attack ? time / attack : Math.exp((attack - time) / fall);

/** A volume that rises to 1 within `attack` seconds. After `length` seconds, it falls to 0 within `release` seconds. */
export const hold = (attack: number, length: number, release: number) => (time: number) => {
  const rise = Math.min(1, time / attack);
  const fade = Math.min(1, Math.max(0, (length + release - time) / release));
  return rise * fade * fade;
};

/** A value that moves from `from` to `to` within `seconds`. Use it for pitches. */
export const glide = (from: number, to: number, seconds: number) => (time: number) =>
  from * (to / from) ** Math.min(1, time / seconds);
