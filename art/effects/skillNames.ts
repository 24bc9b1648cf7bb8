/** The name of a skill, shown when the player uses it, and the streak of light behind the name. */

import { lettering } from '../kit/lettering.ts';
import { seededRandom, times } from '../kit/math.ts';
import { INK } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { fill, linearGradient, path } from '../kit/svg.ts';
import { textStyles } from '../ui/text.ts';

interface Colors {
  /** Colors of the letters, from top to bottom. */
  letters: readonly [string, string];
  edge: string;
  /** Colors of the streak of light behind the name: `heart` in its middle, then `body`, and `veil` at its border. */
  heart: string;
  body: string;
  veil: string;
}

const RAGE: Colors = {
  letters: ['#fff8c4', '#ff9a1c'],
  edge: '#8c1329',
  heart: '#ffe27a',
  body: '#ff6a2a',
  veil: '#d4142c',
};
const STORM: Colors = {
  letters: ['#ffffff', '#9ad8ff'],
  edge: '#2a1a8c',
  heart: '#d8f6ff',
  body: '#6a7cff',
  veil: '#4a22b8',
};

const skillName = (name: string, { letters, edge }: Colors): Picture =>
  plain({ width: 160 + name.length * 118, height: 168 }, () => {
    const style = {
      ...textStyles.start,
      size: 112,
      fill: letters,
      edge: { color: edge, width: 0.1, drop: 0.07 },
      extraWeight: 0.03,
    };
    const outer = { ...style, fill: [INK], edge: { color: INK, width: 0.15, drop: 0.06 } };
    const place: [number, number] = [80 + name.length * 59, 82];
    return lettering(name, outer, place) + lettering(name, style, place);
  });

/** The streak of light behind a name. Its left end is pointed, and its right end looks torn. */
const streak = ({ heart, body, veil }: Colors): Picture =>
  plain({ width: 1100, height: 200, oversampling: 2, density: 0.75 }, () => {
    const random = seededRandom(9);
    const tongue = (y: number, half: number, from: number, to: number, color: string, opacity: number) => {
      const paint = linearGradient(
        [from, y],
        [to, y],
        [0, color, opacity],
        [0.55, color, opacity * 0.8],
        [1, color, 0],
      );
      return fill(
        path([
          [from, y],
          [from + 130, y - half],
          [to, y - half * 0.4],
          [to, y + half * 0.4],
          [from + 130, y + half],
        ]),
        paint,
      );
    };
    const lines = times(26, () => {
      const [y, from] = [random.between(14, 186), random.between(120, 560)];
      return tongue(y, random.between(1, 3.4), from, from + random.between(240, 520), '#ffffff', 0.7);
    });
    return (
      tongue(100, 92, 4, 1096, veil, 0.8) +
      tongue(100, 64, 24, 1040, body, 0.9) +
      tongue(100, 26, 50, 900, heart, 0.95) +
      lines.join('')
    );
  });

export const skillNames: Record<string, Picture> = {
  room_skill_text_bg1: streak(RAGE),
  room_skill_text_bg2: streak(STORM),
  room_skill_text1: skillName('狂暴', RAGE),
  room_skill_text2: skillName('电磁风暴', STORM),
};
