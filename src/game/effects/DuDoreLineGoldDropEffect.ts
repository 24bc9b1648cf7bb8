import { type Point, SceneNode } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreOneGold } from './DuDoreOneGold.ts';

const MOST_COINS = 16;
const COIN_INTERVAL = 0.05;

/** For each coin, three positions relative to `startPos`. The coin appears at one of them, chosen at random. */
const START_OFFSETS: readonly (readonly (readonly [x: number, y: number])[])[] = [
  [
    [8, 49],
    [1, 43],
    [26, 41],
  ],
  [
    [10, -48],
    [6, -48],
    [4, -41],
  ],
  [
    [-11, -43],
    [-39, -28],
    [-37, -26],
  ],
  [
    [-8, 40],
    [-17, 46],
    [-34, 27],
  ],
  [
    [35, 66],
    [40, 49],
    [65, 24],
  ],
  [
    [1, -68],
    [38, -59],
    [13, -60],
  ],
  [
    [-9, -70],
    [-49, -39],
    [-34, -58],
  ],
  [
    [-38, 63],
    [-71, 35],
    [-68, 24],
  ],
  [
    [131, 71],
    [108, 76],
    [58, 112],
  ],
  [
    [58, -101],
    [126, -15],
    [45, -112],
  ],
  [
    [-72, -97],
    [-149, -6],
    [-58, -125],
  ],
  [
    [-8, 120],
    [-96, 59],
    [-44, 135],
  ],
];

export interface GoldFlight {
  /** Item id of gold or diamonds. */
  nItemType: number;
  /** Numbers of rows and columns of coins. */
  nGoldRowNum: number;
  nGoldColNum: number;
  /** `startPos` and `flyTo` are relative to the layer that holds the effect. */
  startPos: Point;
  flyTo: Point;
  fDelay?: number;
  /** Called when the last coin reaches the counter. */
  landed?: () => void;
  /** Called when the last coin has disappeared. */
  over?: () => void;
}

/** Coins or diamonds that appear, bounce and fly to a counter. */
export class DuDoreLineGoldDropEffect extends SceneNode {
  static override readonly className: string = 'DuDoreLineGoldDropEffect';

  readonly sprGoldArr = Array.from({ length: MOST_COINS }, () => this.addChild(new DuDoreOneGold()));

  RunLineDropEffect({ nItemType, startPos, flyTo, fDelay = 0, landed, over, ...flight }: GoldFlight) {
    const asked = flight.nGoldRowNum * flight.nGoldColNum;
    const count = Math.max(Math.ceil(KyAppDefine.bEffectOpen ? asked : asked / 2), 1);
    if (count > MOST_COINS)
      KyGameUtils.FishError('Ky', `${count} coins requested, but only ${MOST_COINS} can fly at once`);
    const coins = this.sprGoldArr.slice(0, count);
    for (const [i, coin] of coins.entries()) {
      const [x, y] = START_OFFSETS[i % START_OFFSETS.length][KyGameUtils.GetRandNum(0, 2)];
      coin.ResetGoldInfo();
      coin.setPosition(startPos.x + x, startPos.y + y);
      const isLast = coin === coins.at(-1);
      const ends = isLast ? [landed, over] : [];
      coin.RunLineGlodEffAction(nItemType, COIN_INTERVAL * i + fDelay, flyTo, ...ends);
    }
  }
}
