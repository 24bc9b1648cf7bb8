import { type Point, SceneNode } from '../../engine/index.ts';
import { DuDoreingFishClass } from './DuDoreingFishClass.ts';
import { fishInfoOf } from './DuDoreingFishDataModule.ts';
import { DuDoreStatus } from './DuDoreStatus.ts';
import { DuDoreTrack } from './DuDoreTrack.ts';
import type { SingleFishInfo } from './SingleFishInfo.ts';
import { type TargetNumbers, targetIdOf } from './targetId.ts';

/** The values that a target gets when it appears. */
export interface FishPlacement extends TargetNumbers {
  nFishType: number;
  nTrackID: number;
  /** Frame of the wave at which the target, or its formation, appears. */
  nAppearFrame: number;
  /** Only for members of a formation: number of the formation, and distance of the target from the track. */
  nScriptID?: number;
  nOffsetX?: number;
  nOffsetY?: number;
}

/** Ids, position and status of a target, without its pictures. */
export class DuDoreingBasicFish extends SceneNode implements TargetNumbers {
  static override readonly className: string = 'DuDoreingBasicFish';

  nFishClassType: number = DuDoreingFishClass.FISH_NORMAL;
  nRandSwatchID = 0;
  nFishMainID = 0;
  nFishSubID = 0;
  /** The id that client and server use for the target. */
  strFishID = '';
  nFishType = 0;
  /** The values of the target's type, from the fish table. */
  singleFishInfo: SingleFishInfo | null = null;
  /** Id of the target's formation, or 0 for a single target. */
  nScriptID = 0;
  nAppearFrame = 0;
  nOffsetX = 0;
  nOffsetY = 0;

  readonly fishTrack = new DuDoreTrack();
  /** Position in the field. It changes in each step. */
  fishPos: Point = { x: 0, y: 0 };
  /** Position as this player sees it. Players at the upper edge see the whole field turned by 180 degrees. */
  fishTransPos: Point = { x: 0, y: 0 };
  fTransAngle = 0;

  fishStatus: number = DuDoreStatus.FISH_STATUS_READY;
  /** Number of steps since the target appeared. */
  nExitFrames = 0;
  /** Number of steps in the target's whole flight. */
  nLifeTimeFrames = 0;
  nCurFrameIndex = 0;
  /** Seconds since the last change of the animation's picture. */
  fChangeFrameTiming = 0;

  get nFishGoldValue() {
    return this.singleFishInfo?.nFishGoldValue ?? 0;
  }

  get bBossFishFlag() {
    return this.singleFishInfo?.bIsBossType ?? false;
  }

  /** Prepares the target for a new flight. Returns false if its track doesn't exist. */
  InitFishInfo(fish: FishPlacement): boolean {
    this.ResetFishInfo();
    this.nRandSwatchID = fish.nRandSwatchID;
    this.nFishMainID = fish.nFishMainID;
    this.nFishSubID = fish.nFishSubID;
    this.strFishID = targetIdOf(fish);
    this.nAppearFrame = fish.nAppearFrame;
    this.nScriptID = fish.nScriptID ?? 0;
    this.nOffsetX = fish.nOffsetX ?? 0;
    this.nOffsetY = fish.nOffsetY ?? 0;
    if (fish.nFishType !== this.nFishType) {
      this.singleFishInfo = fishInfoOf(fish.nFishType) ?? this.singleFishInfo;
      this.nFishType = fish.nFishType;
    }
    this.fishTrack.InitFishTrackInfo(fish.nTrackID, 0);
    this.nLifeTimeFrames = this.fishTrack.GetTrackPointSize();
    return this.nLifeTimeFrames > 0;
  }

  /** Resets position and status. Creates new position objects, because effects may still use the old ones. */
  ResetFishInfo() {
    this.fishPos = { x: 0, y: 0 };
    this.fishTransPos = { x: 0, y: 0 };
    this.fTransAngle = 0;
    this.fishStatus = DuDoreStatus.FISH_STATUS_READY;
    this.nExitFrames = 0;
    this.nLifeTimeFrames = 0;
    this.nCurFrameIndex = 0;
    this.fChangeFrameTiming = 0;
  }

  /** Plays one step of the game, which lasts `fDelt` seconds. */
  FishUpdate(fDelt: number, _bFrozen = false): boolean {
    this.UpdateSpriteFrame(fDelt);
    return true;
  }

  UpdateSpriteFrame(fDelt: number) {
    const { nFishFrameCount = 0, fFishFrameInterval = 0 } = this.singleFishInfo ?? {};
    if (nFishFrameCount < 1) return;
    this.fChangeFrameTiming += fDelt;
    if (this.fChangeFrameTiming < fFishFrameInterval) return;
    this.fChangeFrameTiming -= fFishFrameInterval;
    this.nCurFrameIndex = (this.nCurFrameIndex + 1) % nFishFrameCount;
  }

  GetFishScreenPos() {
    return this.fishTransPos;
  }

  // status

  GetFishStatus() {
    return this.fishStatus;
  }

  IsFishDead() {
    return this.fishStatus === DuDoreStatus.FISH_STATUS_DEAD;
  }

  IsFishInTheScreen() {
    return this.fishStatus === DuDoreStatus.FISH_STATUS_IN_SCREEN;
  }

  IsFishLifeEnded() {
    return this.fishStatus === DuDoreStatus.FISH_STATUS_LIFE_ENDED;
  }

  IsFishCanBeShot() {
    return this.IsFishInTheScreen();
  }

  IsLotteryFish() {
    return this.nFishClassType === DuDoreingFishClass.FISH_LOTTERY;
  }

  // hit area

  GetCollisionType() {
    return this.singleFishInfo?.nCollisionType ?? 0;
  }

  GetCollisionWidth() {
    return this.singleFishInfo?.nFishWidth ?? 0;
  }

  GetCollisionHeight() {
    return this.singleFishInfo?.nFishHeight ?? 0;
  }

  GetFishRadius() {
    return this.GetCollisionWidth();
  }
}
