/** The formations in which small targets fly. */

import { times } from '../math/index.ts';
import type { ScriptItem, ScriptTable } from '../src/game/targets/WaveTables.ts';

interface Small {
  /** Number of targets that fly one behind the other. */
  members: number;
  /** Tracks that this type of target can use. Without a list, it can use all. */
  tracks?: number[];
}

const small: Record<number, Small> = {
  101: { members: 5 },
  102: { members: 7 },
  103: { members: 6 },
  104: { members: 6 },
  105: { members: 6 },
  106: { members: 6 },
  107: { members: 6 },
  108: { members: 5 },
  109: { members: 5 },
  110: { members: 4 },
};
export const SMALL = Object.keys(small).map(Number);

/** Returns the number of frames between two targets of a formation. Larger types need more room. */
const gapOf = (type: number) => (type < 104 ? 15 : 18);

/** Frame at which a member of a formation appears, and how far right of the track it flies, in design units. */
type Place = [frame: number, beside: number];
/** A wide, slanted row. It only fits tracks that lead up or down. */
const slant: Place[] = [
  [28, 150],
  [5, 0],
  [1, -150],
];
/** Two diamond shapes, one behind the other. Only tracks that lead up or down have room for them. */
const diamonds: Place[] = [
  [1, 0],
  [19, -150],
  [21, 150],
  [39, 0],
  [57, -150],
  [59, 150],
  [77, 0],
];

function placesOf(type: number, track: number): Place[] {
  if (track === 2 || (track === 83 && type < 108)) return slant;
  if ([82, 83, 84, 91, 92].includes(track)) return type < 106 ? diamonds : diamonds.slice(0, 4);
  return times(small[type].members, (index) => [1 + index * gapOf(type), 0]);
}

export const formationId = (type: number, track: number) => 10_000 + (type - 100) * 100 + track;

/** Returns `track`, or another track if this type of target can't use it. */
export function trackFor(type: number, track: number) {
  const { tracks = [track] } = small[type];
  return tracks.includes(track) ? track : tracks[track % tracks.length];
}

/** Returns one formation for each track and each type of target that can use the track. */
export function formationTable(tracks: number[]): ScriptTable {
  const scripts = SMALL.flatMap((type) =>
    tracks
      .filter((track) => trackFor(type, track) === track)
      .map((nTrackID) => ({
        id: formationId(type, nTrackID),
        members: placesOf(type, nTrackID).map(
          ([nAppearFrame, nX]): ScriptItem => ({ nAppearFrame, nTrackID, nFishType: type, nX, nY: 0 }),
        ),
      })),
  );
  const members = scripts.flatMap((script) => script.members);
  return {
    ScriptIDArr: scripts.map(({ id }) => id),
    ScriptSizeArr: scripts.map((script) => script.members.length),
    AppearFrameArr: members.map(({ nAppearFrame }) => nAppearFrame),
    TrackIDArr: members.map(({ nTrackID }) => nTrackID),
    ScriptFishTypeArr: members.map(({ nFishType }) => nFishType),
    ScriptXArr: members.map(({ nX }) => nX),
    ScriptYArr: members.map(({ nY }) => nY),
  };
}
