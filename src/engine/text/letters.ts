/** Measures texts, breaks them into lines and paints them. All sizes are in design units. */

import { DOMAdapter, type ICanvasRenderingContext2D } from 'pixi.js';

export interface Look {
  weight: number;
  family: string;
  size: number;
  /** One color, or two colors for a gradient. */
  fill: readonly string[];
  /**
   * The outline. It is painted twice: once shifted down by `drop`, and once without a shift. `width` and `drop` are
   * shares of the font size.
   */
  edge?: { color: string; width: number; drop: number };
  /** Extra space between letters. */
  gap: number;
  /** Thickness added to the strokes, as a share of the font size. */
  extraWeight: number;
}

/** A part of a line in which all letters have the same look. */
export interface Letters {
  text: string;
  look: Look;
  width: number;
}
export type Line = Letters[];

/** Distance from the baseline to the middle of a Chinese character, as a share of the font size. */
const MIDDLE = 0.38;
/** Matches characters that must not begin a line. */
export const CLOSING_MARK = /^[，。、；：！？）》〉」』】”’…%·]/;

/** All texts are painted in this font size and then scaled, because browsers are slow to prepare a new size. */
const FONT_SIZE = 100;

/** Canvases for measuring texts, one for each font. */
const rulers = new Map<string, ICanvasRenderingContext2D>();

const fontOf = ({ weight, family }: Look) => `${weight} ${FONT_SIZE}px ${family}`;

/** Splits a text into letters. Some letters, such as emojis, consist of several characters. */
function lettersOf(text: string): string[] {
  const isPlain = !/\p{M}|\p{Emoji_Modifier}|\p{Regional_Indicator}|\u200d/u.test(text);
  // older browsers have no `Segmenter`, so each character counts as a letter there
  if (isPlain || !('Segmenter' in Intl)) return [...text];
  return Array.from(new Intl.Segmenter().segment(text), ({ segment }) => segment);
}

function measured(text: string, look: Look): Letters {
  const width = (rulerOf(fontOf(look)).measureText(text).width * look.size) / FONT_SIZE;
  return { text, look, width: width + (look.gap && look.gap * lettersOf(text).length) };
}

function rulerOf(font: string) {
  const ruler =
    rulers.get(font) ?? (DOMAdapter.get().createCanvas(1, 1).getContext('2d') as ICanvasRenderingContext2D);
  if (!rulers.has(font)) {
    ruler.font = font;
    rulers.set(font, ruler);
  }
  return ruler;
}

export function widthOf(line: Line): number {
  let width = 0 - (line.at(-1)?.look.gap ?? 0);
  for (const letters of line) width += letters.width;
  return Math.max(width, 0);
}

/** Splits texts into lines. Lines wider than `maxWidth` are wrapped if `wrap` is set, and cut off otherwise. */
export function linesOf(runs: { text: string; look: Look }[], maxWidth: number, wrap: boolean): Line[] {
  const lines: Line[] = [[]];
  for (const { text, look } of runs) {
    text.split(/\r?\n/).forEach((part, i) => {
      if (i > 0) lines.push([]);
      if (part) lines[lines.length - 1].push(measured(part, look));
    });
  }
  return lines.flatMap((line) => {
    if (widthOf(line) <= maxWidth) return [line];
    return wrap ? wrapped(line, maxWidth) : [cut(line, maxWidth)];
  });
}

/** Splits a text at each place where a line can break: between Chinese characters, and between Latin words. */
function words({ text, look }: Letters, maxWidth: number): Letters[] {
  const parts = text.split(/([!-~]+)/).flatMap((part, i) => {
    if (i % 2 === 0) return lettersOf(part);
    return measured(part, look).width > maxWidth ? [...part] : [part];
  });
  return parts.map((part) => measured(part, look));
}

function wrapped(line: Line, maxWidth: number): Line[] {
  let current: Line = [];
  const result = [current];
  for (const word of line.flatMap((letters) => words(letters, maxWidth))) {
    if (current.length > 0 && widthOf([...current, word]) > maxWidth) {
      const moved = CLOSING_MARK.test(word.text) && current.length > 1 ? current.splice(-1) : [];
      if (current.at(-1)?.text === ' ') current.pop();
      current = moved;
      result.push(current);
      if (word.text === ' ') continue;
    }
    current.push(word);
  }
  return result.map(joined);
}

function cut(line: Line, maxWidth: number): Line {
  const end = measured('…', line[line.length - 1].look);
  const kept: Line = [];
  for (const letter of line.flatMap(({ text, look }) => lettersOf(text).map((one) => measured(one, look)))) {
    if (widthOf([...kept, letter, end]) > maxWidth) break;
    kept.push(letter);
  }
  return joined([...kept, end]);
}

/** Joins neighboring letters with the same look, so that there is less to paint. */
function joined(line: Line): Line {
  const result: Line = [];
  for (const { text, look, width } of line) {
    const last = result.at(-1);
    if (last?.look === look) {
      last.text += text;
      last.width += width;
    } else result.push({ text, look, width });
  }
  return result;
}

/** Space that the painted letters need around the measured text. */
export const overhang = ({ size, edge, extraWeight }: Look) =>
  size * (0.12 + extraWeight + (edge ? edge.width + edge.drop : 0));

/** Paints a line that starts at `x` and has its middle at `y`. */
export function paintLine(context: ICanvasRenderingContext2D, line: Line, x: number, y: number) {
  context.lineJoin = 'round';
  // all outlines first, because they would cover neighboring letters otherwise
  for (const layer of ['drop', 'edge', 'letters'] as const) {
    let left = x;
    for (const letters of line) {
      paint(context, letters, left, y, layer);
      left += letters.width;
    }
  }
}

function paint(
  context: ICanvasRenderingContext2D,
  { text, look }: Letters,
  x: number,
  y: number,
  layer: 'drop' | 'edge' | 'letters',
) {
  const { size, edge, fill, extraWeight } = look;
  if (layer !== 'letters' && !edge) return;
  context.save();
  context.translate(x, y + MIDDLE * size);
  context.scale(size / FONT_SIZE, size / FONT_SIZE);
  context.font = fontOf(look);
  if (layer === 'letters') {
    let paint: string | CanvasGradient = fill[0];
    if (fill.length > 1) {
      paint = context.createLinearGradient(0, (-1 / 6 - MIDDLE) * FONT_SIZE, 0, (1 / 2 - MIDDLE) * FONT_SIZE);
      paint.addColorStop(0, fill[0]);
      paint.addColorStop(1, fill[1]);
    }
    context.fillStyle = paint;
    context.strokeStyle = paint;
    context.lineWidth = extraWeight * FONT_SIZE;
    if (extraWeight) spaced(look, text, (part, left) => context.strokeText(part, left, 0));
    spaced(look, text, (part, left) => context.fillText(part, left, 0));
  } else if (edge) {
    context.strokeStyle = edge.color;
    context.lineWidth = (2 * edge.width + extraWeight) * FONT_SIZE;
    const drop = layer === 'drop' ? edge.drop * FONT_SIZE : 0;
    spaced(look, text, (part, left) => context.strokeText(part, left, drop));
  }
  context.restore();
}

/** Draws a text. Draws its letters one by one if there is extra space between them. */
function spaced(look: Look, text: string, draw: (part: string, left: number) => void) {
  if (look.gap === 0) {
    draw(text, 0);
    return;
  }
  let left = 0;
  for (const letter of lettersOf(text)) {
    draw(letter, left);
    left += (measured(letter, look).width * FONT_SIZE) / look.size;
  }
}
