/** Text as outlines, for pictures that contain words. Needs Node.js, because it reads font files. */

import { readdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { create, type Font } from 'fontkit';
import type { TextStyle } from '../ui/text.ts';
import type { Point } from './math.ts';
import { fill, grown, linearGradient, type Markup, moved, stroke } from './svg.ts';

type Typeface = TextStyle['font'];

const PACKAGES: Record<Typeface, string> = {
  display: '@fontsource/zcool-kuaile',
  text: '@fontsource-variable/noto-sans-sc',
};
/** How far letters reach below and above the baseline, as shares of the font size. */
const [DESCENT, ASCENT] = [0.12, 0.88];

export interface Lettering {
  width: number;
  /** The letters as one path, which starts at x = 0. y = 0 is the middle of the line. */
  outline: string;
}

/** Returns the outlines of the letters, for pictures that color them in their own way. */
export function letterOutlines(
  text: string,
  { font, weight, size, letterGap = 0 }: Pick<TextStyle, 'font' | 'weight' | 'size' | 'letterGap'>,
): Lettering {
  const baseline = ((ASCENT - DESCENT) / 2) * size;
  let [x, outline] = [0, ''];
  for (const character of text) {
    const face = typefaceWith(character, font, weight);
    const [glyph] = face.glyphsForString(character);
    const scale = size / face.unitsPerEm;
    outline += glyph.path.scale(scale, -scale).translate(x, baseline).toSVG();
    x += glyph.advanceWidth * scale + letterGap * size;
  }
  return { width: x - letterGap * size, outline };
}

/** Draws a line of text, centered at a point. */
export function lettering(text: string, style: TextStyle, [x, y]: Point): Markup {
  const { size, fill: colors, edge, extraWeight = 0 } = style;
  const { width, outline } = letterOutlines(text, style);
  const [upper, lower] = [-size / 6, size * 0.42];
  const paint =
    colors.length === 1 ? colors[0] : linearGradient([0, upper], [0, lower], [0, colors[0]], [1, colors[1]]);
  const shape = edge ? grown(outline, edge.color, edge.width * size) : '';
  const drop = edge ? moved(0, edge.drop * size, shape) : '';
  const weight = extraWeight ? stroke(outline, paint, extraWeight * size) : '';
  return moved(x - width / 2, y, drop + shape + weight + fill(outline, paint));
}

const opened = new Map<Typeface, Font[]>();

/** Returns the font file that contains the character. Each font is split into about a hundred files. */
function typefaceWith(character: string, name: Typeface, weight: number): Font {
  const fonts = opened.get(name) ?? openAll(name);
  opened.set(name, fonts);
  const font = fonts.find((one) => one.hasGlyphForCodePoint(character.codePointAt(0) ?? 0));
  if (!font) throw new Error(`The font "${name}" has no character "${character}".`);
  return name === 'text' ? font.getVariation({ wght: weight }) : font;
}

function openAll(name: Typeface): Font[] {
  const folder = join(
    dirname(createRequire(import.meta.url).resolve(`${PACKAGES[name]}/package.json`)),
    'files',
  );
  const files = readdirSync(folder).filter((file) => file.endsWith('.woff2'));
  return files.map((file) => create(readFileSync(join(folder, file))) as Font);
}
