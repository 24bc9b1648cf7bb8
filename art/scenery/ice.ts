/** The ground of the third room: an ice sheet that breaks up over a dark sea. */

import { seededRandom, smoothstep, times } from '../kit/math.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { ellipse } from '../kit/shapes.ts';
import { blurred, fill, type Markup, moved, turned } from '../kit/svg.ts';
import { areasAbove, bent, cracked, type Field, GROUND, repeated, roughNoise, sampled } from './fields.ts';
import { dusk, flood, relief, tiers } from './terrain.ts';

const DEPTHS = [
  [0, '#0c4484'],
  [0.5, '#155b9e'],
  [1, '#2480bd'],
] as const;
const SNOW = [
  [0, '#8cc7ea'],
  [0.2, '#a9d7f1'],
  [0.5, '#bfe2f5'],
  [1, '#d9effa'],
] as const;

export const ice: Picture = plain({ ...GROUND, oversampling: 1.5, density: 1 }, () => {
  const sheet = iceHeights();
  const depth = bent(roughNoise(40, 6, 3), 47, 90);
  return [
    flood('#12508f'),
    tiers(depth, DEPTHS, { from: -0.7, step: 0.12, count: 12 }),
    floes(sheet),
    ...SEALS.map(seal),
    dusk('#a4bae4'),
    flood('#7fa8ec', 0.16),
  ].join('');
});

/** Returns heights: ice is above 0, and water below. Some cracks widen into open water with small pieces of ice. */
function iceHeights(): Field {
  const [large, small] = [bent(cracked(14, 8), 31, 20), bent(cracked(27, 24), 33, 12)];
  const cover = bent(roughNoise(8, 4, 3), 35, 60);
  return sampled((x, y) => {
    const open = smoothstep(-0.3, 0.24, cover(x, y));
    const crumbs = (small(x, y) - 0.36 - Math.abs(open - 0.5) * 1.1) * 0.5;
    return Math.max(large(x, y) - 0.06 - open * 0.66, crumbs);
  });
}

function floes(sheet: Field): Markup {
  const drifts = roughNoise(63, 10, 4);
  const snow: Field = sampled((x, y) => {
    const height = sheet(x, y);
    return height < 0 ? 0 : Math.min(height, 0.07) * 3 + drifts(x, y) * smoothstep(0.04, 0.3, height) * 0.36;
  });
  const [halo, glow, edge] = areasAbove(sheet, [-0.075, -0.03, 0]);
  return (
    fill(halo, '#3fb2dc', 0.4) +
    fill(glow, '#74d6ee', 0.55) +
    blurred(3, moved(7, 10, fill(edge, '#0a3468', 0.45))) +
    // the side wall of the ice, visible where it faces away from the light
    moved(3, 5, fill(edge, '#5aa5d6')) +
    fill(edge, SNOW[0][1]) +
    tiers(snow, SNOW, { from: 0.05, step: 0.045, count: 12 }) +
    relief(snow, { lit: '#ffffff', dark: '#3a78b8', strength: 0.1, from: 0.14, step: 0.14 })
  );
}

/** Position and heading of each herd of seals. */
const SEALS = [
  [640, 420, 20],
  [300, 980, -60],
  [720, 1380, 110],
] as const;

function seal([x, y, course]: (typeof SEALS)[number]): Markup {
  const random = seededRandom(x);
  const herd = times(5, () => {
    const place = [random.between(-34, 34), random.between(-26, 26)] as const;
    const body = `${ellipse(0, 0, 3.4, 8)}M0 6L4 12L-4 12Z`;
    return moved(place[0], place[1], turned(random.between(-40, 40), [0, 0], fill(body, '#4a5a7c')));
  }).join('');
  let copies = '';
  repeated(y, 60, (copy) => {
    copies += moved(x, copy, turned(course, [0, 0], herd));
  });
  return copies;
}
