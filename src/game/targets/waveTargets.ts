import type { TargetNumbers } from './targetId.ts';
import { FISH_GROUP, type RandSwatchItem, type ScriptInfo, type WaveTables } from './WaveTables.ts';

/** A target of a wave, as the tables describe it: a single target, or a member of a formation. */
export interface WaveTarget extends TargetNumbers {
  nFishType: number;
  nTrackID: number;
  /** Frame of the wave at which the target appears. */
  nDueFrame: number;
  nTrackPoints: number;
  /** Index of the track's point at which the target appears: 0 for single targets, 1 for members of a formation. */
  nFirstPoint: 0 | 1;
  /** Distance of the target from its track. */
  nOffsetX: number;
  nOffsetY: number;
}

/** Returns the members of a formation in the order in which they appear. The first one gets the sub id 1. */
const membersInOrder = ({ scriptArr }: ScriptInfo) =>
  [...scriptArr].sort((one, other) => one.nAppearFrame - other.nAppearFrame);

type Flights = Pick<WaveTables, 'mapNormalTrackInfo' | 'mapScriptInfo'>;

/** Returns the targets that an item of a wave creates: a single one, or all members of a formation. */
export function targetsOfItem(tables: Flights, nRandSwatchID: number, item: RandSwatchItem): WaveTarget[] {
  const { nFishMainID, nAppearFrame } = item;
  const pointsOf = (nTrackID: number) => tables.mapNormalTrackInfo.get(nTrackID)?.trackInfoArr.length ?? 0;
  if (item.nFishType !== FISH_GROUP) {
    return [
      {
        nRandSwatchID,
        nFishMainID,
        nFishSubID: 0,
        nFishType: item.nFishType,
        nTrackID: item.nTrackID,
        nDueFrame: nAppearFrame,
        nTrackPoints: pointsOf(item.nTrackID),
        nFirstPoint: 0,
        nOffsetX: 0,
        nOffsetY: 0,
      },
    ];
  }
  const script = tables.mapScriptInfo.get(item.nScriptID);
  if (!script) return [];
  return membersInOrder(script).map((member, place) => ({
    nRandSwatchID,
    nFishMainID,
    nFishSubID: place + 1,
    nFishType: member.nFishType,
    nTrackID: member.nTrackID,
    nDueFrame: nAppearFrame + member.nAppearFrame,
    nTrackPoints: pointsOf(member.nTrackID),
    nFirstPoint: 1,
    nOffsetX: member.nX,
    nOffsetY: member.nY,
  }));
}

/** Finds a target by its numbers. Returns undefined if the wave has no such target. */
export function findWaveTarget(tables: WaveTables, numbers: TargetNumbers): WaveTarget | undefined {
  const { nRandSwatchID, nFishMainID, nFishSubID } = numbers;
  const wave = tables.mapRandSwatchInfo.get(nRandSwatchID);
  const item = wave?.randSwatchItemArr.find((other) => other.nFishMainID === nFishMainID);
  if (!item) return undefined;
  return targetsOfItem(tables, nRandSwatchID, item).find((target) => target.nFishSubID === nFishSubID);
}

/** Returns the number of track points that a target must still pass, or 0 if it hasn't appeared yet or has left. */
export function pointsLeft(target: WaveTarget, nFrame: number) {
  const age = nFrame - target.nDueFrame;
  return age < 0 ? 0 : Math.max(target.nTrackPoints - target.nFirstPoint - age, 0);
}

/**
 * Returns the targets that fly at this frame of the wave, as if players had destroyed none. `frozenFrames` returns the
 * number of frames for which a target was frozen.
 */
export function flyingTargets(
  tables: WaveTables,
  nRandSwatchID: number,
  nFrame: number,
  frozenFrames: (target: WaveTarget) => number = () => 0,
): WaveTarget[] {
  const items = tables.mapRandSwatchInfo.get(nRandSwatchID)?.randSwatchItemArr ?? [];
  return items
    .filter((item) => item.nAppearFrame <= nFrame)
    .flatMap((item) => targetsOfItem(tables, nRandSwatchID, item))
    .filter((target) => pointsLeft(target, nFrame - frozenFrames(target)) > 0);
}
