/** A row of the fish table. Sizes are in units of the field, which is 720 wide and 1440 high. */
export interface FishRow {
  FISH_TYPE: number;
  /** 1: small target, 2: middle, 3: big, 30: boss, 40: ticket target. */
  type: number;
  FISH_NAME: string;
  FISH_FACTORY_CLASS?: number;
  show_type: number;
  /** Only for ticket targets. Destroying one takes about (`BaseScore_0` + `BaseScore_1`) / 2 hits. */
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
  /** The higher this number, the more likely a storm freezes the target. */
  skill_fixed_weight: number;
  /** Lowest and highest prize, as multiples of the bet. Ticket targets pay in tickets, all others in gold. */
  RealScore_0: number;
  RealScore_1: number;
}

/** The rows of the fish table. Each key is "FISH_" and the target's type, such as "FISH_101". */
export type FishTable = Record<string, FishRow>;

const BOSS = 30;
export const BOSS_SCALE = 1.43;

/** The properties of one type of target, from the fish table. */
export class SingleFishInfo {
  readonly nFishTypeID: number;
  readonly strFishName: string;
  /** Prize, as a multiple of the bet. Ticket targets pay it in tickets. */
  readonly nFishGoldValue: number;
  /** Seconds for which each picture of the animation is shown. */
  readonly fFishFrameInterval: number;
  readonly strFishFrameName: string;
  readonly nFishFrameCount: number;
  /** A `DuDoreingFishClass`. */
  readonly nFishFactoryClass: number;
  /** Size of the hit area. If it is a circle, `nFishWidth` is its radius. */
  readonly nFishWidth: number;
  readonly nFishHeight: number;
  /** Shape of the hit area: 0 is a circle, 1 a box. */
  readonly nCollisionType: number;
  /** Level shown above the target after a hit. */
  readonly nFlipLvShow: number;
  /** The coins that fly to the gold counter: their kind, number of rows and number of columns. */
  readonly nFishEffectArr: string[];
  readonly nFishZOrder: number;
  readonly nFishMinScore: number;
  readonly nFishMaxScore: number;
  /** The plate that shows the prize, a `GoldDishEnumType`. */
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

/** Returns the table's rows by type. Used by client and server. */
export const readFishTable = (table: FishTable) =>
  new Map(Object.values(table).map((row) => [row.FISH_TYPE, new SingleFishInfo(row)]));
