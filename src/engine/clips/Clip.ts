import type { Easing } from '../actions/easings.ts';
import type { Frame } from '../pictures/Frame.ts';

/** The value of a property at a certain time. `ease` applies to the change from the previous value to this one. */
export type Key = readonly [seconds: number, value: number, ease?: Easing];

export interface Tracks {
  x?: readonly Key[];
  y?: readonly Key[];
  scale?: readonly Key[];
  scaleX?: readonly Key[];
  scaleY?: readonly Key[];
  angle?: readonly Key[];
  opacity?: readonly Key[];
  /** Pictures for the node's sprite, each with the time from which it is shown. */
  frame?: readonly (readonly [seconds: number, frame: Frame | null])[];
}

export type PlayMode = 'once' | 'loop' | 'backwards';

/** An animation. It shows a series of pictures, changes properties of nodes (`tracks`), or does both. */
export interface Clip {
  /** Name for `ClipPlayer.play`. */
  name: string;
  frames?: readonly Frame[];
  /** Pictures per second. By default, all pictures together take one second. */
  rate?: number;
  /** The changing properties of each node. The key is the node's path, or "" for the `ClipPlayer`'s own node. */
  tracks?: Record<string, Tracks>;
  speed?: number;
  mode?: PlayMode;
}

export const rateOf = ({ frames = [], rate }: Clip) => rate || frames.length || 1;

export function durationOf(clip: Clip): number {
  let duration = (clip.frames?.length ?? 0) / rateOf(clip);
  for (const tracks of Object.values(clip.tracks ?? {})) {
    for (const keys of Object.values(tracks)) duration = Math.max(duration, keys.at(-1)?.[0] ?? 0);
  }
  return duration;
}
