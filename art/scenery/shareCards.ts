/**
 * Pictures for messages that players share: one for each title in `SHARE_TITLES` (`KyAppDefine.ts`). The sections below
 * are named after these titles.
 */

import { blastRays, blastWave, chunk, glitter } from '../effects/blast.ts';
import { twinBolt } from '../effects/bullets.ts';
import { coin } from '../effects/coin.ts';
import { explosion } from '../effects/explosion.ts';
import { flash } from '../effects/flash.ts';
import { skillEffects } from '../effects/skills.ts';
import { shape } from '../kit/flat.ts';
import { type Point, polar, seededRandom, times } from '../kit/math.ts';
import { INK, type ToneName } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { asShadow } from '../kit/shadow.ts';
import { circle, roundedBox } from '../kit/shapes.ts';
import {
  clipped,
  fill,
  filtered,
  group,
  linearGradient,
  type Markup,
  radialGradient,
  type Stop,
  stroke,
  turned,
} from '../kit/svg.ts';
import { aircraft } from '../planes/index.ts';
import { cartridgeAt, goldStar, icon } from '../ui/iconParts.ts';
import { ui } from '../ui/index.ts';
import { PILOT_SIZE, pilots } from '../ui/pilots.ts';
import { clouds } from './clouds.ts';
import { cloudOutline, placed } from './fullScreen.ts';
import { sea } from './sea.ts';
import { balloon, largeCloud, rays } from './sky.ts';

const [WIDTH, HEIGHT] = [500, 400];
const whole = `M0 0H${WIDTH}V${HEIGHT}H0Z`;

const card = (scene: () => Markup): Picture =>
  plain({ width: WIDTH, height: HEIGHT, oversampling: 2 }, scene);

type Piece = readonly [picture: Picture, place: Point, scale: number, angle?: number];

const put = (...pieces: readonly Piece[]) =>
  pieces
    .map(([picture, place, scale, angle = 0]) => turned(angle, place, placed(picture, place, scale)))
    .join('');
/** Aircraft above the ground, with their shadows on it. */
const flying = (...pieces: readonly Piece[]) =>
  asShadow(
    put(...pieces.map(([picture, [x, y], scale]): Piece => [picture, [x + 46, y + 62], scale * 0.7])),
  ) + put(...pieces);

const light = (place: Point, radius: number, ...stops: readonly Stop[]) =>
  fill(whole, radialGradient(place, radius, ...stops));
const down = (...colors: readonly string[]) =>
  fill(
    whole,
    linearGradient([0, 0], [0, HEIGHT], ...colors.map((color, i): Stop => [i / (colors.length - 1), color])),
  );

/** Coins that fly from a point towards the viewer. */
function thrownCoins(from: Point, count: number, [near, far]: readonly [number, number], seed: number) {
  const random = seededRandom(seed);
  return put(
    ...times(count, (i): Piece => {
      const share = i / (count - 1);
      const place = polar(from, near + (far - near) * share, i * 2.4 + random.between(-0.25, 0.25));
      return [coin([4, 3, 5, 2, 6][i % 5]), place, 0.5 + share * 1.15, random.between(-40, 40)];
    }),
  );
}

// --- card "strangers ahead, help is wanted" ------------------------------------------------------

/** Draws `things` in one dark color. */
const silhouette = (things: Markup) =>
  filtered(
    '<feColorMatrix values="0 0 0 0 0.09 0 0 0 0 0.08 0 0 0 0 0.3 0 0 0 1 0"/>',
    { x: '-10%', y: '-10%', width: '120%', height: '120%', 'color-interpolation-filters': 'sRGB' },
    things,
  );

const strangers = card(() => {
  const crew = (lights: 'without' | 'only') =>
    put(
      [aircraft.delta({ heading: 196, lights }), [54, 124], 0.62],
      [aircraft.delta({ heading: 196, lights }), [128, 66], 0.5],
      [aircraft.delta({ heading: 196, lights }), [448, 232], 0.72],
      [aircraft.dreadnought({ heading: 196, lights }), [306, 98], 0.66],
    );
  return (
    down('#2B1B6E', '#7A3FB8', '#FF7A6B', '#FFC98A') +
    light([306, 130], 270, [0, '#FFF3C4'], [0.3, '#FFB45E', 0.85], [1, '#FF7A6B', 0]) +
    put([rays, [306, 130], 0.9]) +
    silhouette(crew('without')) +
    crew('only') +
    eveningClouds() +
    put([aircraft.player({ heading: 30, bank: 16 }), [150, 286], 1.3])
  );
});

const eveningClouds = () => {
  const outline = (up: number) => cloudOutline(CLOUDS, -up);
  const glow = linearGradient([0, 310], [0, HEIGHT], [0, '#FFF0E6'], [0.4, '#FFD3D0'], [1, '#D98CC6']);
  return fill(outline(9), '#FFB7A8', 0.8) + fill(outline(0), glow);
};
const CLOUDS = [
  [4, 384, 60],
  [92, 398, 50],
  [172, 410, 48],
  [252, 414, 46],
  [332, 408, 48],
  [410, 392, 54],
  [492, 376, 60],
] as const;

// --- card "one shot makes a king" ----------------------------------------------------------------

const king = card(
  () =>
    light([250, 170], 330, [0, '#FFF6C9'], [0.3, '#FFD23D'], [0.65, '#FF8A1F'], [1, '#C2264A']) +
    put([rays, [250, 190], 0.9], [rays, [250, 190], 0.9]) +
    thrownCoins([250, 200], 30, [110, 330], 3) +
    put([skillEffects['rage-aura-6'], [250, 262], 1.35], [aircraft.player(), [250, 268], 1.45]) +
    put([ui['icon-crown'], [250, 76], 1.3], [glitter, [206, 44], 0.9], [glitter, [304, 104], 0.6]),
);

// --- card "one rocket clears the screen" ---------------------------------------------------------

const BLAST: Point = [296, 138];
const blast = card(
  () =>
    put([sea, [250, 200], 0.7], [clouds, [250, 200], 0.7]) +
    put([blastWave, BLAST, 1.6], [blastRays, BLAST, 0.9]) +
    flying([aircraft.dreadnought({ heading: 170 }), [286, 112], 0.78]) +
    put([explosion(3), BLAST, 1.9]) +
    put([explosion(2), [136, 84], 0.7], [explosion(4), [446, 150], 0.7]) +
    put(...times(4, (i): Piece => [chunk(i), polar(BLAST, 165, i * 1.3 + 0.3), 0.8])) +
    thrownCoins(BLAST, 14, [130, 280], 5) +
    flying([aircraft.player({ heading: 228, bank: -20 }), [112, 312], 1.25]),
);

// --- card "one friend is missing" ----------------------------------------------------------------

const ring = ([x, y]: Point, radius: number, color: string) =>
  fill(circle(x, y + 7, radius + 9), INK, 0.26) +
  stroke(circle(x, y, radius), INK, 18) +
  stroke(circle(x, y, radius), color, 9);
const face = (pilot: Markup, place: Point, radius = 40, color = '#FFFFFF') => {
  const [x, y] = place;
  const size = (2 * radius) / PILOT_SIZE;
  const drawn = group({ transform: `translate(${x - radius} ${y - radius}) scale(${size})` }, pilot);
  return ring(place, radius, color) + clipped(circle(x, y, radius - 2), drawn);
};

const friends = card(
  () =>
    down('#1E73E6', '#46A4F8', '#9ADBFF', '#EAF8FF') +
    light([250, 150], 250, [0, '#FFFFFF'], [0.5, '#FFFFFF', 0.5], [1, '#FFFFFF', 0]) +
    put([rays, [250, 150], 0.9], [rays, [250, 150], 0.9]) +
    put([largeCloud, [50, 270], 0.9], [largeCloud, [450, 270], 0.9], [largeCloud, [250, 340], 1.2]) +
    put([aircraft.player(), [250, 138], 1.3]) +
    put([glitter, [140, 60], 1], [glitter, [372, 84], 0.8], [glitter, [346, 216], 0.6]) +
    face(pilots.cat(), [82, 328]) +
    face(pilots.panda(), [194, 328]) +
    face(pilots.fox(), [306, 328]) +
    ring([418, 328], 40, '#6BE184') +
    fill(circle(418, 328, 36), '#20377F') +
    put([ui['icon-plus'], [418, 328], 0.8]),
);

// --- card "only five shots left to the prize" ----------------------------------------------------

const PRIZE: Point = [346, 120];
const fiveShots = card(
  () =>
    put([sea, [250, 200], 0.7], [clouds, [250, 200], 0.7]) +
    light(PRIZE, 230, [0, '#FFFFFF'], [0.4, '#FFF3B0', 0.75], [1, '#FFE27A', 0]) +
    put([rays, PRIZE, 0.7], [ui['wing-left'], [260, 112], 0.8], [ui['wing-right'], [432, 112], 0.8]) +
    put([ui['icon-phone'], PRIZE, 1.9]) +
    put([twinBolt, [196, 238], 0.8, 50], [flash(3), [272, 176], 0.9]) +
    flying([aircraft.player({ heading: 50, bank: 10 }), [104, 316], 1.25]) +
    icon(...times(5, (i) => cartridgeAt(272 + i * 44, 306))),
);

// --- card "lonely at the top" --------------------------------------------------------------------

const step = (x: number, top: number, tone: ToneName, line: string) =>
  icon(shape(roundedBox(x - 68, top, 136, HEIGHT, 14), tone, 6), goldStar(x, top + 38, 18, line));
const TOP: Point = [250, 138];
const lonely = card(
  () =>
    down('#31207E', '#8A4FC8', '#FF8F7A', '#FFD79A') +
    light(TOP, 230, [0, '#FFFBE0'], [0.5, '#FFE08A', 0.8], [1, '#FFB45E', 0]) +
    put([rays, TOP, 0.9], [balloon('#F9776E', '#F6E3D2'), [432, 96], 0.4]) +
    step(118, 262, 'steel', '#7C8BB0') +
    step(382, 280, 'bronze', '#A8582A') +
    step(250, 204, 'gold', '#D06A08') +
    face(pilots.bear(), TOP, 56, '#FFDD45') +
    turned(14, [284, 62], put([ui['icon-crown'], [284, 62], 0.85])) +
    eveningClouds(),
);

export const shareCards = Object.fromEntries(
  [strangers, king, blast, friends, fiveShots, lonely].map((picture, place) => [`share-${place}`, picture]),
);
