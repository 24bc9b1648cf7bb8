/** The waiting symbol: a small plane that flies in a circle and leaves a trail. The game turns it clockwise. */

import { blend, parseHex, toHex } from '../kit/color.ts';
import { inked, shape } from '../kit/flat.ts';
import { polar, radians, times } from '../kit/math.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle, emblem } from '../kit/shapes.ts';
import { fill, moved, path, stroke, turned } from '../kit/svg.ts';
import { glassDisc } from './panels.ts';

const SIZE = 128;
const CENTER = SIZE / 2;
const ORBIT = 37;
/** Length of the trail behind the plane, in degrees of the circle. */
const TRAIL = 270;
const PIECES = 54;
const [GROUND, WHITE] = ['#1C3A7C', '#FFFFFF'].map(parseHex);

export const wheel: Picture = plain({ width: SIZE, height: SIZE }, () => {
  const track = stroke(circle(CENTER, CENTER, ORBIT), '#7FBFFF', 2, 0.3);
  const at = (degrees: number, side: number) => polar([CENTER, CENTER], ORBIT + side, radians(degrees - 90));
  // The pieces of the trail are opaque. If they were transparent, the places where they overlap would be visible.
  const trail = times(PIECES, (i) => {
    const share = i / PIECES;
    const [from, to] = [share, share + 1.5 / PIECES].map((place) => -8 - (1 - place) * TRAIL);
    const width = 6 * share ** 0.8;
    const piece = path([at(from, -width), at(from, width), at(to, width), at(to, -width)]);
    return fill(piece, toHex(blend(GROUND, WHITE, share ** 1.3)));
  }).join('');
  const plane = inked({ outer: 3, inner: 0 }, shape(emblem(0, 0, 17), 'gold', 2));
  return glassDisc(SIZE) + track + trail + moved(CENTER, CENTER - ORBIT, turned(90, [0, 0], plane));
});
