/** The picture of the loading screens: a battle above clouds. The progress bar and the texts lie on the clouds. */

import { twinBolt } from '../effects/bullets.ts';
import { coin } from '../effects/coin.ts';
import { explosion } from '../effects/explosion.ts';
import { flash } from '../effects/flash.ts';
import { type Point, polar, times } from '../kit/math.ts';
import { SKY_PALE } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { asShadow } from '../kit/shadow.ts';
import { fill, linearGradient, type Markup, turned } from '../kit/svg.ts';
import { aircraft } from '../planes/index.ts';
import { clouds } from './clouds.ts';
import { type Ball, cloudOutline, FULL_SCREEN, placed } from './fullScreen.ts';
import { sea } from './sea.ts';
import { daylight } from './sky.ts';

export const battle: Picture = plain({ ...FULL_SCREEN, oversampling: 1.5 }, () => {
  const middle = [502, 876] as const;
  const low = planes.map(([plane, [x, y], scale]) => placed(plane, [x + 90, y + 130], scale * 0.7));
  return (
    [sea, clouds, daylight].map((layer) => placed(layer, middle, 1.34)).join('') +
    asShadow(low.join(''), 6) +
    enemies.map((piece) => placed(...piece)).join('') +
    shots() +
    placed(...player) +
    cloudBank()
  );
});

type Piece = readonly [picture: Picture, place: Point, scale: number];

const COURSE = 13;
const player: Piece = [aircraft.player({ heading: COURSE, bank: 14 }), [390, 1070], 2.3];
/** The targets, from the lowest to the highest. Higher ones cover lower ones. */
const enemies: readonly Piece[] = [
  [aircraft.dreadnought({ heading: 176 }), [520, 372], 1.44],
  [aircraft.biplane({ heading: 128, bank: 16 }), [216, 690], 1.44],
  [aircraft.biplane({ heading: 136, bank: 16 }), [296, 790], 1.44],
  [aircraft.drone(), [206, 560], 0.95],
  [aircraft.delta({ heading: 222, bank: -16 }), [760, 990], 1.56],
  [aircraft.drone(), [824, 836], 0.9],
];
const planes = [...enemies, player];

function shots(): Markup {
  const ahead = (distance: number) => polar(player[1], distance, ((COURSE - 90) * Math.PI) / 180);
  const bolts = times(3, (i) => {
    const place = ahead(285 + i * 82);
    return turned(COURSE, place, placed(twinBolt, place, 1.35));
  });
  const coins = COINS.map(([x, y, frame, scale]) => placed(coin(frame), [x, y], scale));
  return (
    bolts.join('') +
    placed(explosion(3), [742, 520], 1.9) +
    placed(flash(3), ahead(510), 1.9) +
    placed(flash(2), [398, 520], 1.1) +
    coins.join('')
  );
}

const COINS = [
  [636, 648, 3, 1.1],
  [724, 690, 4, 1.3],
  [810, 650, 5, 1.1],
  [836, 566, 4, 0.9],
  [640, 760, 5, 1.2],
  [722, 796, 3, 1.2],
  [838, 452, 3, 0.8],
] as const;

const FAR: readonly Ball[] = [
  [-10, 1260, 120],
  [120, 1288, 92],
  [236, 1322, 74],
  [760, 1316, 78],
  [880, 1282, 94],
  [1014, 1252, 124],
];
const NEAR: readonly Ball[] = [
  [-6, 1354, 92],
  [112, 1366, 74],
  [214, 1380, 64],
  [310, 1374, 66],
  [410, 1382, 62],
  [506, 1376, 66],
  [606, 1382, 62],
  [704, 1374, 66],
  [804, 1368, 72],
  [906, 1360, 78],
  [1010, 1350, 90],
];

function cloudBank(): Markup {
  const far = linearGradient([0, 1180], [0, 1420], [0, '#FFFFFF'], [1, '#D4EAFD']);
  const near = linearGradient([0, 1320], [0, 1640], [0, '#FFFFFF'], [0.55, '#FFFFFF'], [1, SKY_PALE]);
  return (
    fill(cloudOutline(FAR, -14), '#BFDDF9', 0.8) +
    fill(cloudOutline(FAR), far) +
    fill(cloudOutline(NEAR, -16), '#BBDAF8') +
    fill(cloudOutline(NEAR), near)
  );
}
