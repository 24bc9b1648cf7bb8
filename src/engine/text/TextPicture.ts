import { CanvasSource, DOMAdapter, type ICanvasRenderingContext2D, Sprite, Texture } from 'pixi.js';
import { type Line, overhang, paintLine, widthOf } from './letters.ts';

export interface TextBlock {
  lines: Line[];
  lineHeight: number;
  align: 'left' | 'center' | 'right';
  width: number;
  height: number;
}

/** Greatest width and height, in pixels. On many phones, larger pictures are black. */
const MOST_PIXELS = 4000;

/** The picture of a text, painted in the resolution of the screen. Very long texts get a lower resolution. */
export class TextPicture extends Sprite {
  readonly #canvas = DOMAdapter.get().createCanvas(1, 1);
  readonly #source = new CanvasSource({ resource: this.#canvas as HTMLCanvasElement });
  /** Space around the text for outlines and strokes, in design units. */
  margin = 0;
  /** Requested number of pixels per design unit, or 0 before the text is first painted. */
  pixels = 0;

  constructor() {
    super({ roundPixels: true });
    this.texture = new Texture({ source: this.#source, dynamic: true });
  }

  paint({ lines, lineHeight, align, width, height }: TextBlock, pixels: number) {
    const reach = Math.max(0, ...lines.flat().map((letters) => overhang(letters.look)));
    const sharpness = Math.min(pixels, MOST_PIXELS / (Math.max(width, height) + 2 * reach));
    const margin = Math.ceil(reach * sharpness);
    const [pixelWidth, pixelHeight] = [width, height].map((size) => Math.ceil(size * sharpness) + 2 * margin);
    this.margin = margin / sharpness;
    this.pixels = pixels;
    Object.assign(this.#canvas, { width: pixelWidth, height: pixelHeight });
    // keeps the canvas in the processor's memory, which is faster here
    const context = this.#canvas.getContext('2d', { willReadFrequently: true }) as ICanvasRenderingContext2D;
    context.setTransform(sharpness, 0, 0, sharpness, margin, margin);
    lines.forEach((line, i) => {
      const free = width - widthOf(line);
      const x = align === 'left' ? 0 : align === 'right' ? free : free / 2;
      paintLine(context, line, x, (i + 0.5) * lineHeight);
    });
    // must come after painting: an earlier update would upload the empty canvas
    this.#source.resolution = sharpness;
    this.#source.update();
  }

  override destroy() {
    // the texture isn't available after `super.destroy`
    const { texture } = this;
    super.destroy();
    texture.destroy(true);
  }
}
