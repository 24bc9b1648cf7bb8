/** Backgrounds of the fourth room and the timed room. Both rooms are in space. */

import { type Point, polar, type Random, seededRandom, smoothstep, times } from '../kit/math.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle, ellipse, starPoints } from '../kit/shapes.ts';
import {
  blurred,
  boxRadial,
  clipped,
  fill,
  group,
  type Markup,
  moved,
  path,
  stroke,
  turned,
} from '../kit/svg.ts';
import { areasAbove, bent, type Field, GROUND, PERIOD, repeated, roughNoise, sampled } from './fields.ts';
import { flood, type Ramp, relief, tiers } from './terrain.ts';

/** Glowing gas in many layers, brighter towards the middle. */
function nebula(seed: number, ramp: Ramp, from: number, opacity = 0.16): Markup {
  const gas = bent(roughNoise(seed, 4, 5), seed + 40, 130);
  const count = 26;
  return tiers(gas, ramp, { from, step: (0.95 - from) / count, count }, () => opacity);
}

function stars(random: Random, count: number, color: string): Markup {
  const layers = { dust: '', near: '', glints: '' };
  for (let i = 0; i < count; i++) {
    const [x, y, size] = [random.next() * GROUND.width, random.next() * PERIOD, random.next() ** 3];
    repeated(y, 20, (copy) => {
      if (size < 0.5) layers.dust += circle(x, copy, 0.7 + size);
      else if (size < 0.9) layers.near += circle(x, copy, 0.9 + size);
      else layers.glints += path(starPoints([x, copy], 5 + size * 6, { points: 4, inner: 0.14 }));
    });
  }
  return (
    fill(layers.dust, '#ffffff', 0.5) + fill(layers.near, color, 0.8) + fill(layers.glints, '#ffffff', 0.85)
  );
}

/** Draws an object in every copy of the ground. */
function at([x, y]: Point, reach: number, drawing: Markup): Markup {
  let copies = '';
  repeated(y, reach, (copy) => {
    copies += moved(x, copy, drawing);
  });
  return copies;
}

interface Planet {
  radius: number;
  tones: readonly [lit: string, face: string, dark: string];
  bands?: string;
  ring?: string;
}

function planet({ radius, tones: [lit, face, dark], bands, ring }: Planet): Markup {
  const ball = circle(0, 0, radius);
  const light = boxRadial({ focus: [0.3, 0.26], radius: 0.62 }, [0, lit], [0.45, face], [1, dark]);
  const stripes = [-0.5, -0.12, 0.3, 0.62].map((y, i) =>
    ellipse(0, y * radius, radius * 1.1, radius * (0.07 + (i % 2) * 0.05)),
  );
  const halfRing = (sweep: 0 | 1) =>
    `M${-radius * 1.75} 0A${radius * 1.75} ${radius * 0.42} 0 0 ${sweep} ${radius * 1.75} 0`;
  const half = (sweep: 0 | 1) =>
    ring
      ? stroke(halfRing(sweep), ring, radius * 0.2, 0.75) +
        stroke(halfRing(sweep), '#ffffff', radius * 0.04, 0.5)
      : '';
  const body =
    half(1) + fill(ball, light) + (bands ? clipped(ball, fill(stripes.join(''), bands, 0.35)) : '') + half(0);
  return (
    fill(circle(0, 0, radius * 1.5), boxRadial({}, [0.5, face, 0.35], [1, face, 0])) +
    turned(-18, [0, 0], body)
  );
}

function rock(random: Random, radius: number): Markup {
  const outline = path(
    times(11, (i) => polar([0, 0], radius * random.between(0.76, 1.06), (i / 11) * 2 * Math.PI)),
  );
  const shift = radius * 0.16;
  const craters = times(5, () => {
    const [x, y] = polar([0, 0], radius * random.between(0.1, 0.66), random.between(0, 6.28));
    const size = radius * random.between(0.08, 0.2);
    return fill(circle(x + 1, y + 1.4, size), '#c8b0f0', 0.5) + fill(circle(x, y, size), '#3a2a70');
  }).join('');
  return clipped(
    outline,
    fill(outline, '#c9b2f2') +
      moved(shift * 0.4, shift * 0.5, fill(outline, '#8670c0')) +
      moved(shift * 1.5, shift * 1.8, fill(outline, '#5c4a98')) +
      moved(shift * 3.4, shift * 4, fill(outline, '#43347c')) +
      craters,
  );
}

/** Center and radius of each stone. */
const STONES = [
  [258, 186, 124],
  [88, 104, 62],
  [430, 272, 70],
  [428, 74, 42],
  [104, 292, 36],
] as const;
const CRATERS = [
  [214, 226, 38],
  [318, 190, 28],
  [262, 274, 20],
  [200, 132, 18],
  [70, 118, 20],
  [112, 84, 12],
  [414, 290, 24],
  [458, 252, 14],
  [430, 80, 14],
  [100, 294, 12],
] as const;
const STONE = [
  [0, '#3f2f7c'],
  [0.3, '#5a479c'],
  [0.7, '#7462b4'],
  [1, '#9482cc'],
] as const;

/** Rocks with glowing crystals, which drift between the stars and the aircraft. */
export const stones: Picture = plain({ width: 520, height: 360, oversampling: 2, density: 1 }, () => {
  const rough = roughNoise(21, 22, 4);
  const heights = sampled((x, y) => {
    const domes = STONES.map(([cx, cy, radius]) => 1 - Math.hypot(x - cx, y - cy) / radius);
    const height = Math.max(...domes) + rough(x, y) * 0.2;
    if (height < 0) return 0;
    const hollows = CRATERS.map(([cx, cy, radius]) => Math.max(0, 1 - Math.hypot(x - cx, y - cy) / radius));
    return Math.max(
      0.08,
      Math.sqrt(height) + rough(x * 2, y * 2) * 0.1 - smoothstep(0, 0.6, Math.max(...hollows)) * 0.34,
    );
  });
  const crystals = [
    [236, 128, 32, -14],
    [262, 110, 44, 6],
    [288, 130, 27, 24],
    [452, 232, 22, 8],
    [82, 74, 19, -10],
  ].map(([x, y, size, turn]) => moved(x, y, turned(turn, [0, 0], crystal(size))));
  const [outline] = areasAbove(heights, [0.04]);
  const surface =
    tiers(heights, STONE, { from: 0.02, step: 0.07, count: 14 }) +
    relief(heights, { lit: '#e0d0ff', dark: '#241860', strength: 0.09, from: 0.1, step: 0.14 });
  return clipped(outline, surface) + crystals.join('');
});

function crystal(size: number): Markup {
  const [half, top] = [size * 0.26, -size];
  const left = path([
    [-half, 0],
    [-half, top * 0.66],
    [0, top],
    [0, size * 0.12],
  ]);
  const right = path([
    [half, 0],
    [half, top * 0.66],
    [0, top],
    [0, size * 0.12],
  ]);
  return (
    fill(circle(0, top * 0.5, size * 0.9), boxRadial({}, [0, '#8af0ff', 0.5], [1, '#8af0ff', 0])) +
    fill(left, '#c8fbff') +
    fill(right, '#4ab8e8')
  );
}

function belt(random: Random): Markup {
  return times(46, (i) => {
    const share = i / 46;
    const x = 40 + share * 960 + random.between(-30, 30);
    const y = 1160 - share * 420 + random.between(-60, 60);
    return at([x, y], 40, rock(random, 3 + random.next() ** 3 * 20));
  }).join('');
}

/** Background of the fourth room: violet and pink gas, planets and a belt of rocks. */
export const meteors: Picture = plain({ ...GROUND, oversampling: 2, density: 1 }, () => {
  const random = seededRandom(6);
  const violet = [
    [0, '#3a20a0'],
    [0.4, '#6a3ad0'],
    [0.75, '#b45ce0'],
    [1, '#ffb0e0'],
  ] as const;
  const rose = [
    [0, '#a03cc8'],
    [0.4, '#e85cb4'],
    [1, '#ffc0a0'],
  ] as const;
  return [
    flood('#1a1152'),
    nebula(3, violet, -0.42),
    nebula(29, rose, 0.02, 0.12),
    stars(random, 900, '#ffe6c4'),
    at(
      [800, 330],
      260,
      planet({ radius: 92, tones: ['#ffe2a8', '#ee9a5a', '#7c3a74'], bands: '#b8506a', ring: '#ffd9a0' }),
    ),
    at([210, 690], 80, planet({ radius: 30, tones: ['#d9f4ff', '#6aa8e0', '#2c3c90'] })),
    group({ opacity: 0.8 }, belt(random)),
    at([330, 1420], 140, planet({ radius: 56, tones: ['#e6c8ff', '#9a6ad8', '#3a2284'], bands: '#6a44b8' })),
    flood('#3a2a90', 0.2),
  ].join('');
});

/** Background of the timed room: blue gas and rivers of golden stars. */
export const starSea: Picture = plain({ ...GROUND, oversampling: 2, density: 1 }, () => {
  const random = seededRandom(15);
  const blue = [
    [0, '#0f3f98'],
    [0.4, '#1a7cc8'],
    [0.75, '#3cc0dc'],
    [1, '#c8fff0'],
  ] as const;
  return [
    flood('#071c50'),
    nebula(8, blue, -0.42),
    rivers(random),
    stars(random, 900, '#fff0b8'),
    at([250, 420], 240, galaxy()),
    ...CONSTELLATIONS.map(constellation),
    at(
      [850, 1180],
      180,
      planet({ radius: 64, tones: ['#fff6c4', '#f2b53a', '#8a4a1c'], bands: '#c87a1c', ring: '#ffe9a6' }),
    ),
    flood('#0e3a80', 0.18),
  ].join('');
});

/** Rivers of golden stars. They run where the noise `bed` is 0. */
function rivers(random: Random): Markup {
  const bed = bent(roughNoise(44, 3, 3), 61, 90);
  const near: Field = (x, y) => Math.max(0, 1 - Math.abs(bed(x, y)) * 5.5);
  const sizes = ['', '', ''];
  for (let i = 0; i < 26000; i++) {
    const [x, y, chance] = [random.next() * GROUND.width, random.next() * PERIOD, random.next()];
    if (near(x, y) ** 2 < chance) continue;
    repeated(y, 4, (copy) => {
      sizes[i % 3] += circle(x, copy, 0.7 + (i % 3) * 0.45);
    });
  }
  const [fine, middle, coarse] = sizes;
  const glow = tiers(
    near,
    [
      [0, '#ffd98a'],
      [1, '#fff0c0'],
    ],
    { from: 0.1, step: 0.09, count: 9 },
    () => 0.035,
  );
  return glow + fill(fine, '#ffd27a', 0.6) + fill(middle, '#ffe9a8', 0.6) + fill(coarse, '#fff8dc', 0.7);
}

function galaxy(): Markup {
  const arms = times(2, (arm) => {
    const edge = (side: number) =>
      times(41, (i) => {
        const share = i / 40;
        const width = 15 * Math.sin(share * Math.PI) ** 0.8;
        return polar([0, 0], 16 + 150 * share + side * width, arm * Math.PI + 5.2 * share ** 0.8);
      });
    return path([...edge(1), ...edge(-1).reverse()]);
  }).join('');
  const heart = boxRadial({}, [0, '#ffffff'], [0.3, '#ffe9a8', 0.9], [1, '#ffb84a', 0]);
  const disc = boxRadial({}, [0, '#ffd98a', 0.7], [0.5, '#6ac8e8', 0.34], [1, '#3a8ad0', 0]);
  const drawing =
    fill(circle(0, 0, 190), disc) +
    blurred(9, fill(arms, '#9ae8ff', 0.5)) +
    blurred(3, fill(arms, '#fff0c0', 0.6)) +
    fill(circle(0, 0, 52), heart);
  return group({ transform: 'rotate(-24) scale(1 0.62)' }, drawing);
}

/** Constellations: a plane, a crown and a key. */
const CONSTELLATIONS: readonly { place: Point; lines: readonly Point[][] }[] = [
  {
    place: [640, 190],
    lines: [
      [
        [0, -60],
        [6, 0],
        [66, 34],
        [8, 24],
        [4, 52],
        [20, 66],
        [-20, 66],
        [-4, 52],
        [-8, 24],
        [-66, 34],
        [-6, 0],
        [0, -60],
      ],
    ],
  },
  {
    place: [470, 900],
    lines: [
      [
        [-60, 36],
        [-70, -30],
        [-30, 2],
        [0, -50],
        [30, 2],
        [70, -30],
        [60, 36],
        [-60, 36],
      ],
    ],
  },
  {
    place: [300, 1380],
    lines: [
      [
        [-70, 0],
        [-50, -22],
        [-28, 0],
        [-50, 22],
        [-70, 0],
      ],
      [
        [-28, 0],
        [30, 0],
        [60, 0],
        [60, 20],
      ],
      [
        [38, 0],
        [38, 16],
      ],
    ],
  },
];

function constellation({ place, lines }: (typeof CONSTELLATIONS)[number]): Markup {
  const threads = lines.map((points) => path(points, false)).join('');
  const knots = lines.flat().map((point) => path(starPoints(point, 6, { points: 4, inner: 0.3 })));
  return at(place, 100, stroke(threads, '#ffe9a0', 1.4, 0.4) + fill(knots.join(''), '#fff4c8', 0.9));
}
