import type { Easing } from '../actions/easings.ts';
import type { Frame } from '../pictures/Frame.ts';

/** The easing belongs to the way that leads to the value. */
export type Key = readonly [seconds: number, value: number, ease?: Easing];

/** What happens to one node. */
export interface Tracks {
  x?: readonly Key[];
  y?: readonly Key[];
  scale?: readonly Key[];
  scaleX?: readonly Key[];
  scaleY?: readonly Key[];
  angle?: readonly Key[];
  opacity?: readonly Key[];
  /** Shown from its time on by the node's sprite. */
  frame?: readonly (readonly [seconds: number, frame: Frame | null])[];
}

export type PlayMode = 'once' | 'loop' | 'backwards';

/** Frames at a rate, tracks, or both. */
export interface Clip {
  /** Players know it by this name, whatever its file is called. */
  name: string;
  frames?: readonly Frame[];
  /** Frames a second; as many as there are if not given, so that a round takes a second. */
  rate?: number;
  /** By the path of the node below the player's, which itself is "". */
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
