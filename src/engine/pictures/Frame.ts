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

/** A picture of an atlas, or one from a file of its own. All sizes are in design units. */
export class Frame {
  readonly name: string;
  readonly texture: Texture;
  /** Margin for outline and shadow on each side. A node's box is the picture without it. */
  readonly bleed: number;
  /** Borders that keep their size when the picture is stretched, measured from the edges of the whole picture. */
  readonly slice: Insets | undefined;
  /**
   * Divides a wide picture into equal squares, with one text for each row. Squares with a space are empty and not
   * drawn.
   */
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

  /**
   * The part of the picture that fills a node: everything but the bleed or, if `trimmed`, everything but transparent
   * edges.
   */
  part(trimmed: boolean): Part {
    const { trim } = this.texture;
    if (trimmed && trim) return trim;
    return { x: this.bleed, y: this.bleed, width: this.width, height: this.height };
  }

  /** Frees the graphics memory of the picture's whole file. If it is still shown, the renderer uploads it again. */
  release() {
    this.texture.source.unload();
  }
}
