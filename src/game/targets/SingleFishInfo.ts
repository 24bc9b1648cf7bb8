/** A row of the table "fish". Sizes are those of the targets' field, 720 by 1440. */
export interface FishRow {
  FISH_TYPE: number;
  /** 1 small, 2 middle, 3 big, 30 boss, 40 prize tickets. */
  type: number;
  FISH_NAME: string;
  FISH_FACTORY_CLASS?: number;
  show_type: number;
  /** How hard it is to shoot down: what it takes, in bets, on the average. */
  BaseScore_0: number;
  BaseScore_1: number;
  FISH_GOLD_VALUE: number;
  FISH_LV_SHOW: number;
  FISH_FRAME_NAME: string;
  FISH_COLLISION_TYPE: number;
  FISH_EFFECT_1: string;
  FISH_FRAME_COUNT: number;
  FISH_WIDTH: number;
  FISH_HEIGHT: number;
  FISH_ANIMATE_INTERVAL: number;
  FISH_Z_ORDER: number;
  /** How readily a storm picks it. */
  skill_fixed_weight: number;
  /** What it pays, in bets; for prize tickets, in tickets a bet. */
  RealScore_0: number;
  RealScore_1: number;
}

/** By "FISH_" and the type. */
export type FishTable = Record<string, FishRow>;

const BOSS = 30;
/** Bosses are shown larger than their pictures. */
export const BOSS_SCALE = 1.43;

/** What all targets of one type have in common. */
export class SingleFishInfo {
  readonly nFishTypeID: number;
  readonly strFishName: string;
  /** What it is worth in bets; of prize tickets, their face value. */
  readonly nFishGoldValue: number;
  /** Seconds for each picture of the animation; picture i is the frame `strFishFrameName` and i. */
  readonly fFishFrameInterval: number;
  readonly strFishFrameName: string;
  readonly nFishFrameCount: number;
  /** Which class of target flies it, a `DuDoreingFishClass`. */
  readonly nFishFactoryClass: number;
  /** Where it can be hit. The width is the radius of a circle. */
  readonly nFishWidth: number;
  readonly nFishHeight: number;
  /** 0 circle, 1 box. */
  readonly nCollisionType: number;
  /** The level shown above a target that was hit. */
  readonly nFlipLvShow: number;
  /** The flight of its coins: kind, rows and columns. */
  readonly nFishEffectArr: string[];
  readonly nFishZOrder: number;
  readonly nFishMinScore: number;
  readonly nFishMaxScore: number;
  /** The plate that tells the prize, a `GoldDishEnumType`. */
  readonly nDishType: number;
  readonly bIsBossType: boolean;

  constructor(row: FishRow) {
    this.nFishTypeID = row.FISH_TYPE;
    this.strFishName = row.FISH_NAME;
    this.nFishGoldValue = row.FISH_GOLD_VALUE;
    this.fFishFrameInterval = row.FISH_ANIMATE_INTERVAL;
    this.strFishFrameName = row.FISH_FRAME_NAME;
    this.nFishFrameCount = row.FISH_FRAME_COUNT;
    this.nFishFactoryClass = row.FISH_FACTORY_CLASS || 1;
    this.nFishWidth = row.FISH_WIDTH;
    this.nFishHeight = row.FISH_HEIGHT;
    this.nCollisionType = row.FISH_COLLISION_TYPE;
    this.nFlipLvShow = row.FISH_LV_SHOW;
    this.nFishEffectArr = row.FISH_EFFECT_1.split('|');
    this.nFishZOrder = row.FISH_Z_ORDER;
    this.nFishMinScore = row.RealScore_0;
    this.nFishMaxScore = row.RealScore_1;
    this.nDishType = row.show_type;
    this.bIsBossType = row.type === BOSS;
  }
}

/** The records of the table, by type. Client and server share this. */
export const readFishTable = (table: FishTable) =>
  new Map(Object.values(table).map((row) => [row.FISH_TYPE, new SingleFishInfo(row)]));
