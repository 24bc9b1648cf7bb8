import { type Point, SceneNode } from '../../engine/index.ts';
import { DuDoreingFishClass } from './DuDoreingFishClass.ts';
import { fishInfoOf } from './DuDoreingFishDataModule.ts';
import { DuDoreStatus } from './DuDoreStatus.ts';
import { DuDoreTrack } from './DuDoreTrack.ts';
import type { SingleFishInfo } from './SingleFishInfo.ts';
import { type TargetNumbers, targetIdOf } from './targetId.ts';

/** What a target becomes when it is placed. */
export interface FishPlacement extends TargetNumbers {
  nFishType: number;
  nTrackID: number;
  /** The frame of its wave at which it was due. */
  nAppearFrame: number;
  /** Of a member of a formation. */
  nScriptID?: number;
  nOffsetX?: number;
  nOffsetY?: number;
}

/** What every target is, whatever it looks like: its numbers, its place and its life. */
export class DuDoreingBasicFish extends SceneNode implements TargetNumbers {
  static override readonly className: string = 'DuDoreingBasicFish';

  nFishClassType: number = DuDoreingFishClass.FISH_NORMAL;
  nRandSwatchID = 0;
  nFishMainID = 0;
  nFishSubID = 0;
  /** The text that both ends of the wire know it by. */
  strFishID = '';
  nFishType = 0;
  /** What the fish table says of its type. */
  singleFishInfo: SingleFishInfo | null = null;
  /** 0 for a single target. */
  nScriptID = 0;
  nAppearFrame = 0;
  nOffsetX = 0;
  nOffsetY = 0;

  readonly fishTrack = new DuDoreTrack();
  /** In the field. These follow it until it is placed anew. */
  fishPos: Point = { x: 0, y: 0 };
  /** As this player sees it: he may sit at the upper side. */
  fishTransPos: Point = { x: 0, y: 0 };
  fTransAngle = 0;

  fishStatus: number = DuDoreStatus.FISH_STATUS_READY;
  /** Steps since it was placed, and those of its whole life. */
  nExitFrames = 0;
  nLifeTimeFrames = 0;
  nCurFrameIndex = 0;
  /** Seconds towards the next picture. */
  fChangeFrameTiming = 0;

  get nFishGoldValue() {
    return this.singleFishInfo?.nFishGoldValue ?? 0;
  }

  get bBossFishFlag() {
    return this.singleFishInfo?.bIsBossType ?? false;
  }

  /** False when there is no such track. */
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

  /** Whoever took its place keeps it. */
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

  /** One step. False when it neither moves nor animates. */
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

  // where it can be hit

  /** 0 circle, 1 box. */
  GetCollisionType() {
    return this.singleFishInfo?.nCollisionType ?? 0;
  }

  GetCollisionWidth() {
    return this.singleFishInfo?.nFishWidth ?? 0;
  }

  GetCollisionHeight() {
    return this.singleFishInfo?.nFishHeight ?? 0;
  }

  /** Of a circle. */
  GetFishRadius() {
    return this.GetCollisionWidth();
  }
}
