/**
 * What a friend sees of the game first: one picture for each title of a shared message, in the titles' order. The
 * titles say it all, so that no picture needs a letter.
 */

import { twinBolt } from '../effects/bullets.ts';
import { coin } from '../effects/coin.ts';
import { explosion } from '../effects/explosion.ts';
import { times } from '../kit/math.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { aircraft } from '../planes/index.ts';
import { ui } from '../ui/index.ts';
import { clouds } from './clouds.ts';
import { desert } from './desert.ts';
import { placed } from './fullScreen.ts';
import { sea } from './sea.ts';
import { daylight } from './sky.ts';

type Piece = readonly [picture: Picture, place: readonly [x: number, y: number], scale: number];

const SIZE = { width: 500, height: 400 };
const MIDDLE = [250, 200] as const;

const card = (ground: Picture, pieces: readonly Piece[]): Picture =>
  plain({ ...SIZE, oversampling: 1.5 }, () =>
    [...[ground, clouds, daylight].map((layer): Piece => [layer, MIDDLE, 0.8]), ...pieces]
      .map((piece) => placed(...piece))
      .join(''),
  );

const COINS = [
  [70, 70],
  [150, 130],
  [60, 210],
  [140, 290],
  [420, 80],
  [350, 150],
  [440, 220],
  [370, 310],
] as const;
const coins = (scale: number) =>
  COINS.map(([x, y], place): Piece => [coin(3 + (place % 3)), [x, y], scale + (place % 3) * 0.3]);
const player = (place: readonly [number, number], scale: number, heading = 0): Piece => [
  aircraft.player({ heading }),
  place,
  scale,
];

const cards = [
  card(sea, [
    [aircraft.dreadnought({ heading: 180 }), [250, 70], 0.8],
    [aircraft.delta({ heading: 170 }), [90, 130], 0.9],
    [aircraft.delta({ heading: 190 }), [410, 130], 0.9],
    player([250, 300], 1.1),
  ]),
  card(desert, [...coins(1.3), player([250, 215], 1.7)]),
  card(sea, [
    [aircraft.dreadnought({ heading: 180 }), [250, 130], 1.2],
    [explosion(3), [150, 110], 1.4],
    [explosion(3), [350, 150], 1.7],
    [explosion(2), [250, 60], 1.1],
    player([250, 325], 0.9),
  ]),
  card(desert, [player([125, 275], 1, -12), player([375, 275], 1, 12), [ui['icon-invite'], [250, 95], 1.5]]),
  card(sea, [
    ...times(5, (shot): Piece => [twinBolt, [250 + (shot % 2 ? 26 : -26), 200 - shot * 26], 1]),
    [ui['icon-phone'], [250, 56], 1.1],
    player([250, 300], 1.2),
  ]),
  card(desert, [
    [ui['icon-crown'], [250, 48], 1],
    player([250, 225], 1.3),
    [aircraft.biplane({ heading: 0 }), [90, 310], 0.8],
    [aircraft.biplane({ heading: 0 }), [410, 310], 0.8],
  ]),
];

export const shareCards = Object.fromEntries(cards.map((picture, place) => [`share-${place}`, picture]));
