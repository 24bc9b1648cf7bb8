/** The pictures of the rooms in the room selection. Later rooms have more coins in the corner. */

import { coin } from '../effects/coin.ts';
import { type Point, polar, type Random, seededRandom, times } from '../kit/math.ts';
import { INK } from '../kit/palette.ts';
import { type Picture, part } from '../kit/picture.ts';
import { circle, polygon, roundedBox, starPoints } from '../kit/shapes.ts';
import {
  blurred,
  boxRadial,
  clipped,
  fill,
  linearGradient,
  type Markup,
  moved,
  path,
  radialGradient,
  stroke,
  turned,
} from '../kit/svg.ts';
import { aircraft } from '../planes/index.ts';
import { placed } from './fullScreen.ts';
import { balloon, largeCloud, middleCloud } from './sky.ts';

const [WIDTH, HEIGHT] = [704, 232];
const whole = `M0 0H${WIDTH}V${HEIGHT}H0Z`;

type Piece = readonly [picture: Picture, place: Point, scale: number];

/** A scene in a white frame, with coins in the lower right corner. */
const vista = (seed: number, coins: number, scene: () => Markup, ...planes: readonly Piece[]): Picture =>
  part(WIDTH, HEIGHT, () => {
    const box = (margin: number, radius: number) =>
      roundedBox(margin, margin, WIDTH - 2 * margin, HEIGHT - 2 * margin, radius);
    const veil = linearGradient(
      [0, 0],
      [430, 0],
      [0, '#0A143E', 0.4],
      [0.6, '#0A143E', 0.2],
      [1, '#0A143E', 0],
    );
    const flying = planes.map(([picture, place, scale]) => placed(picture, place, scale)).join('');
    const view = scene() + fill(whole, veil) + flying + heapOfCoins(seededRandom(seed), coins);
    return (
      fill(roundedBox(2, 8, WIDTH - 4, HEIGHT, 28), INK, 0.26) +
      fill(box(0, 28), INK) +
      fill(box(4, 24), '#FFFFFF') +
      fill(roundedBox(4, HEIGHT / 2, WIDTH - 8, HEIGHT / 2 - 4, 24), '#9DBEE8') +
      fill(roundedBox(4, 4, WIDTH - 8, HEIGHT - 13, 24), '#FFFFFF') +
      clipped(box(9, 19), view)
    );
  });

function heapOfCoins(random: Random, count: number): Markup {
  const faces = [3, 4, 5].map((frame) => coin(frame));
  return times(count, (i) => {
    const far = 1 - i / count;
    const x = WIDTH - 20 - random.next() * (60 + count * 6) * (0.4 + far);
    const y = HEIGHT - 14 - far * Math.min(count * 2.4, 44) * random.next();
    return placed(faces[i % faces.length], [x, y], 0.62);
  }).join('');
}

const sky = (...colors: string[]) =>
  fill(
    whole,
    linearGradient(
      [0, 0],
      [0, HEIGHT],
      ...colors.map((color, i) => [i / (colors.length - 1), color] as const),
    ),
  );
const glow = ([x, y]: Point, radius: number, color: string) =>
  fill(circle(x, y, radius), boxRadial({}, [0, '#FFFFFF', 0.95], [0.25, color, 0.7], [1, color, 0]));

/** Hills from the left edge to the right, through the given peaks. */
const ridge = (color: string, ...tops: readonly Point[]) =>
  fill(`${polygon(26, [-40, HEIGHT + 40], ...tops, [WIDTH + 40, HEIGHT + 40])}`, color);

const sea = () =>
  sky('#1E73E6', '#6FC4FF', '#DDF5FF') +
  glow([560, 60], 150, '#FFF3B0') +
  placed(largeCloud, [330, 96], 0.6, 0.9) +
  placed(middleCloud, [640, 120], 0.7, 0.85) +
  placed(balloon('#F9776E', '#F6E3D2'), [420, 74], 0.3, 0.9) +
  fill(
    `M0 146H${WIDTH}V${HEIGHT}H0Z`,
    linearGradient([0, 146], [0, HEIGHT], [0, '#38A9E8'], [1, '#0F5FC4']),
  ) +
  stroke('M470 156H640M500 168H600M520 182H690M250 170H330M120 192H220', '#FFFFFF', 3, 0.55) +
  fill('M196 150Q230 112 268 122Q300 106 332 150Z', '#3FA653') +
  fill('M186 152Q260 138 346 152Q260 162 186 152Z', '#FFE7AB');

const desert = () =>
  sky('#E2552F', '#FF9A45', '#FFE29A') +
  glow([500, 92], 130, '#FFF0B0') +
  fill('M20 170V96H84V82H150V100H176V170Z', '#A8472E') +
  fill('M330 170V112H352V92H404V170Z', '#B9552F') +
  fill('M596 170V74H650V90H700V170Z', '#A8472E') +
  ridge('#E79A4A', [-40, 150], [130, 134], [330, 158], [520, 128], [WIDTH + 40, 152]) +
  ridge('#F4BC62', [-40, 186], [190, 160], [410, 196], [600, 166], [WIDTH + 40, 190]) +
  fill('M392 230v-48q0,-7 6,-7t6,7v10h6v-6q0,-5 5,-5t5,5v14q0,5 -5,5h-11v25Z', '#3E8A4A') +
  // the nearest dune hides the foot of the cactus
  ridge('#D9833A', [-40, 214], [150, 206], [340, 222], [560, 196], [WIDTH + 40, 226]);

const berg = ([x, y]: Point, size: number) => {
  const at = (dx: number, dy: number): Point => [x + dx * size, y + dy * size];
  return (
    fill(
      path([at(-1, 0), at(-0.62, -0.7), at(-0.2, -0.52), at(0.1, -1), at(0.6, -0.4), at(1, 0)]),
      '#FFFFFF',
    ) +
    fill(path([at(0.1, -1), at(0.6, -0.4), at(1, 0), at(0.24, 0), at(0.02, -0.5)]), '#A5D4F7') +
    fill(path([at(-0.62, -0.7), at(-0.2, -0.52), at(-0.34, 0), at(-0.7, 0)]), '#CDE9FC')
  );
};
const ice = () => {
  const aurora = (line: string, color: string) => blurred(9, stroke(line, color, 26, 0.75));
  return (
    sky('#0D2A78', '#2C74D6', '#B5ECFF') +
    aurora('M180 40Q300 -6 420 44T720 18', '#5CF0B8') +
    aurora('M240 84Q380 30 500 72T740 56', '#8FA6FF') +
    ridge('#7FB4EC', [-40, 150], [90, 96], [180, 140], [310, 92], [420, 146], [560, 88], [WIDTH + 40, 140]) +
    fill(
      `M0 158H${WIDTH}V${HEIGHT}H0Z`,
      linearGradient([0, 158], [0, HEIGHT], [0, '#5FB2F0'], [1, '#2368C4']),
    ) +
    berg([120, 184], 62) +
    berg([392, 176], 52) +
    berg([610, 196], 84) +
    ridge('#F2FAFF', [-40, 214], [120, 204], [300, 222], [520, 206], [WIDTH + 40, 222])
  );
};

const rock = ([x, y]: Point, size: number, random: Random) => {
  const outline = path(
    times(9, (i) => polar([x, y], size * random.between(0.78, 1.08), (i / 9) * 2 * Math.PI)),
  );
  return (
    fill(outline, '#4A3A86') +
    clipped(outline, moved(0 - size * 0.22, 0 - size * 0.26, fill(outline, '#8C74CF'))) +
    fill(circle(x - size * 0.3, y - size * 0.2, size * 0.18), '#5E4AA6') +
    fill(circle(x + size * 0.22, y + size * 0.24, size * 0.14), '#3A2C70')
  );
};
const meteor = ([x, y]: Point, length: number) => {
  const trail = linearGradient(
    [x, y],
    [x + length, y],
    [0, '#FFE9A0'],
    [0.3, '#FF9A3A', 0.8],
    [1, '#FF4FAE', 0],
  );
  return (
    turned(-34, [x, y], fill(`M${x} ${y - 7}L${x + length} ${y}L${x} ${y + 7}Z`, trail)) +
    fill(circle(x, y, 8), '#FFF6D2')
  );
};
const stars = () => {
  const random = seededRandom(8);
  const points = times(60, () =>
    circle(random.between(0, WIDTH), random.between(0, 170), random.between(0.7, 2)),
  );
  const bright = [
    [232, 40],
    [404, 28],
    [470, 110],
  ].map(([x, y]) => path(starPoints([x, y], 11, { points: 4, inner: 0.14 })));
  return fill(points.join(''), '#FFFFFF', 0.85) + fill(bright.join(''), '#FFFFFF');
};
const space = () => {
  const random = seededRandom(5);
  return (
    sky('#150C44', '#4A2AA6', '#E0609F') +
    fill(circle(330, 40, 190), radialGradient([330, 40], 190, [0, '#7B4DEA', 0.7], [1, '#7B4DEA', 0])) +
    stars() +
    fill(
      circle(608, 62, 46),
      boxRadial({ focus: [0.3, 0.25] }, [0, '#FFE3A3'], [0.6, '#F59A4A'], [1, '#B8476A']),
    ) +
    turned(-16, [608, 62], stroke('M536 62Q608 92 680 62', '#FFE9C8', 6, 0.9)) +
    meteor([296, 96], 100) +
    meteor([340, 52], 64) +
    rock([96, 206], 62, random) +
    rock([330, 214], 46, random) +
    rock([470, 226], 34, random)
  );
};

export const vistas = {
  'room-1': vista(
    1,
    4,
    sea,
    [aircraft.biplane({ heading: 292, bank: 12 }), [478, 74], 0.72],
    [aircraft.seaplane({ heading: 292, bank: 12 }), [598, 124], 1],
  ),
  'room-2': vista(
    2,
    9,
    desert,
    [aircraft.fighter({ heading: 292, bank: 12 }), [436, 66], 0.8],
    [aircraft.gunship({ heading: 292 }), [584, 116], 0.78],
    [aircraft.gunshipRotor(), [584, 116], 0.78],
  ),
  'room-3': vista(
    3,
    15,
    ice,
    [aircraft.delta({ heading: 292, bank: 12 }), [420, 64], 0.8],
    [aircraft.bomber({ heading: 292, bank: 8 }), [584, 108], 0.62],
  ),
  'room-4': vista(
    4,
    24,
    space,
    [aircraft.stealth({ heading: 292, bank: 12 }), [404, 74], 0.62],
    [aircraft.moth({ heading: 292 }), [572, 112], 0.44],
  ),
} satisfies Record<string, Picture>;
