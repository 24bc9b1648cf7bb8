import { type TextStyle, textStyles } from '../../../art/ui/text.ts';
import { Component } from '../scene/Component.ts';
import { world } from '../scene/world.ts';
import { DISPLAY_FONT, TEXT_FONT } from './fonts.ts';
import { type Look, linesOf, widthOf } from './letters.ts';
import type { TextRun } from './markup.ts';
import { type TextBlock, TextPicture } from './TextPicture.ts';

export interface LabelOptions {
  /** A text style of `art/ui/text.ts`, by name or as an object. */
  style?: keyof typeof textStyles | TextStyle;
  size?: number;
  weight?: number;
  /** As "#rrggbb". Replaces the color of the style. */
  color?: string;
  bold?: boolean;
  lineHeight?: number;
  /** Extra space between letters, in design units. */
  letterGap?: number;
  /** Aligns the lines to each other. The node's anchor determines where the whole text is. */
  align?: 'left' | 'center' | 'right';
  /** Greatest width of a line, in design units. Longer lines are wrapped if `wrap` is set, and cut off otherwise. */
  maxWidth?: number;
  wrap?: boolean;
}

/** Labels on the screen whose picture must be painted again. */
const outdated = new Set<Label>();
/** Labels on the screen that must be painted again because the resolution has changed. */
const wrongSharpness = new Set<Label>();
const shown = new Set<Label>();
/** Pictures of texts that went out of sight, for reuse. */
const sparePictures: TextPicture[] = [];
let sharpness = 1;

/**
 * Paints the texts that have changed. `pixels` is the number of pixels per design unit. Stops when `isLate` returns
 * true. Returns false if some of these texts are still unpainted.
 */
export function paintTexts(pixels: number, isLate = () => false): boolean {
  if (pixels !== sharpness) {
    sharpness = pixels;
    for (const label of shown) wrongSharpness.add(label);
  }
  for (const label of outdated) {
    if (isLate()) return false;
    label.paint(sharpness);
    outdated.delete(label);
    wrongSharpness.delete(label);
  }
  for (const label of wrongSharpness) {
    if (isLate()) break;
    label.paint(sharpness);
    wrongSharpness.delete(label);
  }
  return true;
}

/** Measures and paints all texts again. Called when new typefaces have been loaded. */
export function measureTexts() {
  world.root.forEach((node) => {
    for (const component of node.components) if (component instanceof Label) component.measure();
  });
}

/** Shows a text. Setting the text also sets the node's size. */
export class Label extends Component {
  static override readonly className: string = 'Label';

  #text: string;
  #options: LabelOptions;
  #block: TextBlock | undefined;
  #picture: TextPicture | undefined;
  #isPainted = false;
  #isDrawn = true;

  constructor(text: string | number = '', options: LabelOptions = {}) {
    super();
    this.#text = String(text);
    this.#options = options;
  }

  get text(): string {
    return this.#text;
  }

  set text(text: string | number) {
    if (String(text) === this.#text) return;
    this.#text = String(text);
    this.measure();
  }

  get bold() {
    return this.#options.bold ?? false;
  }

  set bold(bold: boolean) {
    this.set({ bold });
  }

  get options(): Readonly<LabelOptions> {
    return this.#options;
  }

  /** Changes the given options and keeps the others. */
  set(options: LabelOptions) {
    const names = Object.keys(options) as (keyof LabelOptions)[];
    if (names.every((name) => options[name] === this.#options[name])) return;
    this.#options = { ...this.#options, ...options };
    this.measure();
  }

  protected runs(): TextRun[] {
    return [{ text: this.#text }];
  }

  override onAdded() {
    this.measure();
  }

  override onBox() {
    const { node } = this;
    const margin = this.#picture?.margin ?? 0;
    this.#picture?.position.set(
      0 - node.anchorX * node.width - margin,
      0 - (1 - node.anchorY) * node.height - margin,
    );
  }

  override onSwitched() {
    if (!this.#picture) return;
    if (this.enabled) this.node.addView(this.#picture);
    else this.node.removeView(this.#picture);
  }

  override onEnable() {
    shown.add(this);
    if (!this.#isPainted || this.#picture?.pixels !== sharpness) outdated.add(this);
  }

  override onDisable() {
    shown.delete(this);
    outdated.delete(this);
    wrongSharpness.delete(this);
  }

  /** Removes the picture while the text is out of sight, to save memory. */
  override onDrawn(drawn: boolean) {
    this.#isDrawn = drawn;
    if (drawn && shown.has(this)) outdated.add(this);
    if (drawn || !this.#picture) return;
    this.node.removeView(this.#picture);
    sparePictures.push(this.#picture);
    this.#picture = undefined;
    this.#isPainted = false;
  }

  override onDestroy() {
    if (!this.#picture) return;
    this.node.removeView(this.#picture);
    this.#picture.destroy();
    this.#picture = undefined;
  }

  measure() {
    if (!this.node) return;
    const { lineHeight, align = 'center', maxWidth = Number.POSITIVE_INFINITY, wrap = false } = this.#options;
    const look = lookOf(this.#options);
    const runs = this.runs().map(({ text, color, bold }) => ({
      text,
      look: color || bold ? { ...look, ...(color && { fill: [color] }), ...(bold && heavier(look)) } : look,
    }));
    const lines = linesOf(runs, maxWidth, wrap);
    const height = lineHeight ?? Math.round(look.size * 1.4);
    this.#block = {
      lines,
      lineHeight: height,
      align,
      width: Math.ceil(Math.max(...lines.map(widthOf))),
      height: height * lines.length,
    };
    this.#isPainted = false;
    if (shown.has(this)) outdated.add(this);
    this.node.setSize(this.#block.width, this.#block.height);
  }

  /** Called only for labels on the screen. */
  paint(pixels: number) {
    if (!this.#block || !this.#isDrawn) return;
    if (!this.#picture) {
      this.#picture = sparePictures.pop() ?? new TextPicture();
      this.node.addView(this.#picture);
    }
    this.#picture.visible = this.#block.width > 0;
    if (this.#picture.visible) this.#picture.paint(this.#block, pixels);
    this.#isPainted = true;
    this.onBox();
  }
}

const heavier = ({ weight }: Look) => ({ weight: Math.min(Math.max(weight + 200, 800), 900) });

function lookOf(options: LabelOptions): Look {
  const { style = 'body', bold, color } = options;
  const {
    font,
    weight,
    size,
    fill,
    edge,
    letterGap = 0,
    extraWeight = 0,
  } = typeof style === 'string' ? (textStyles[style] as TextStyle) : style;
  const isDisplay = font === 'display';
  const look: Look = {
    family: isDisplay ? DISPLAY_FONT : TEXT_FONT,
    // The display typeface lacks some characters. This weight makes the replacement typeface bold, too.
    weight: options.weight ?? (isDisplay ? 800 : weight),
    size: options.size ?? size,
    fill: color ? [color] : fill,
    edge,
    gap: options.letterGap ?? letterGap * (options.size ?? size),
    extraWeight,
  };
  return bold ? { ...look, ...heavier(look) } : look;
}
