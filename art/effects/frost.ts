/** The ice around frozen targets: a sheet, crystals at its rim, and sparks that run over it. */

import { mix, type Point, polar, type Random, seededRandom, times } from '../kit/math.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle } from '../kit/shapes.ts';
import { blurred, boxRadial, clipped, fill, grown, linearGradient, path, stroke } from '../kit/svg.ts';

const SHEET = 240;
const LINE = '#2b7fd0';

/** A sheet of ice, which the game stretches over a frozen target. The target stays visible through the clear middle. */
export const iceSheet: Picture = plain({ width: SHEET, height: SHEET, oversampling: 2, density: 1 }, () => {
  const random = seededRandom(4);
  const middle = SHEET / 2;
  const rim = times(18, (i) =>
    polar([middle, middle], middle * random.between(0.84, 0.97), (i / 18) * 2 * Math.PI),
  );
  const ice = boxRadial(
    {},
    [0, '#c8f4ff', 0.14],
    [0.55, '#9fe4ff', 0.3],
    [0.86, '#c4f2ff', 0.66],
    [1, '#ffffff', 0.8],
  );
  const cracks = times(11, (i) => crack(random, [middle, middle], (i / 11) * 2 * Math.PI, middle));
  const gleam = 'M52 84Q74 44 122 34L136 46Q90 58 68 96Z';
  return clipped(
    path(rim),
    fill(path(rim), ice) +
      stroke(path(rim), '#ffffff', 7, 0.7) +
      stroke(cracks.join(''), '#ffffff', 1.8, 0.7) +
      fill(gleam, '#ffffff', 0.5),
  );
});

function crack(random: Random, center: Point, angle: number, reach: number) {
  const points = times(5, (i) =>
    polar(center, reach * mix(0.96, 0.5, i / 4), angle + random.between(-0.11, 0.11)),
  );
  const branch = polar(points[2], reach * 0.16, angle + Math.PI + random.between(0.5, 0.9));
  return path(points, false) + path([points[2], branch], false);
}

/** A group of ice crystals. They grow upwards from the middle of the picture's lower edge. */
export const iceCrystal: Picture = plain({ width: 44, height: 72, density: 1 }, () => {
  const shard = (x: number, half: number, top: number, lean: number) => {
    const [foot, tip]: Point[] = [
      [x, 66],
      [x + lean, top],
    ];
    const shoulder = mix(top, 66, 0.3);
    const at = (side: number, y: number): Point => [x + lean * ((66 - y) / (66 - top)) + side * half, y];
    const outline = [tip, at(1, shoulder), at(0.7, 66), at(-0.7, 66), at(-1, shoulder)];
    const ridge = at(-0.2, shoulder + 4);
    return (
      grown(path(outline), LINE, 1.5) +
      fill(path(outline), linearGradient(tip, foot, [0, '#ffffff'], [0.4, '#b8efff'], [1, '#5cbcf4'])) +
      fill(path([tip, at(1, shoulder), at(0.7, 66), at(-0.2, 66), ridge]), '#2f95e4', 0.42) +
      fill(path([tip, ridge, at(-1, shoulder)]), '#ffffff', 0.7)
    );
  };
  return shard(9, 5, 34, -4) + shard(35, 5.4, 28, 4) + shard(22, 9, 5, 0);
});

/** A bolt of lightning. `frame` selects one of four shapes. Show them in turn, with blend mode "add". */
export const spark = (frame: number, [glow, light] = ['#2fb8ff', '#7fe4ff'], end = 4): Picture =>
  plain({ width: 120, height: 64, oversampling: 2, density: 1 }, () => {
    const random = seededRandom(30 + frame);
    const bolt = times(9, (i): Point => {
      const share = i / 8;
      // leaves room for the glow at both ends
      return [16 + share * 88, 32 + random.between(-17, 17) * Math.sin(share * Math.PI)];
    });
    const fork = times(4, (i): Point => {
      const [x, y] = bolt[3 + (frame % 3)];
      return [x + i * 9, y + i * random.between(3, 7) * (frame % 2 ? 1 : -1)];
    });
    const line = path(bolt, false) + path(fork, false);
    const ends = circle(...bolt[0], end) + circle(...bolt[8], end);
    return (
      blurred(4, stroke(line, glow, 8, 0.9)) +
      stroke(line, light, 3.6) +
      stroke(line, '#ffffff', 1.7) +
      fill(ends, '#ffffff')
    );
  });
