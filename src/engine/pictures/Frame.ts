import type { Texture } from 'pixi.js';

export interface Insets {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

export interface Part {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** One picture of an atlas, or one that came alone. All measures are design units. */
export class Frame {
  readonly name: string;
  readonly texture: Texture;
  /** Margin for outline and shadow on each side. A node's box is the picture without it. */
  readonly bleed: number;
  /** Where to cut a picture that stretches, counted from the edges of the whole picture. */
  readonly slice: Insets | undefined;
  /** Where a wide picture shows something, in equal squares row by row: the others are blank. */
  readonly visibleSquares: readonly string[] | undefined;
  /** Size without the bleed. */
  readonly width: number;
  readonly height: number;

  constructor(name: string, texture: Texture, bleed = 0, visibleSquares?: readonly string[]) {
    this.name = name;
    this.texture = texture;
    this.bleed = bleed;
    this.visibleSquares = visibleSquares;
    this.slice = texture.defaultBorders;
    this.width = texture.width - 2 * bleed;
    this.height = texture.height - 2 * bleed;
  }

  /** The part of the picture that fills a node: all but the bleed, or only what isn't transparent. */
  part(trimmed: boolean): Part {
    const { trim } = this.texture;
    if (trimmed && trim) return trim;
    return { x: this.bleed, y: this.bleed, width: this.width, height: this.height };
  }

  /** Frees the graphics memory of the sheet. What still shows it brings it back. */
  release() {
    this.texture.source.unload();
  }
}
