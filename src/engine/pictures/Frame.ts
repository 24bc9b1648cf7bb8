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

/** A picture of an atlas, or from a file of its own. All sizes are in design units. */
export class Frame {
  readonly name: string;
  readonly texture: Texture;
  /** Margin on each side for the outline and the shadow. It lies outside of the node's box. */
  readonly bleed: number;
  /** Borders that keep their size when the picture is stretched. */
  readonly slice: Insets | undefined;
  /**
   * Divides a picture into squares, so that `WidePicture` can leave out the empty ones. Each string is a row, with a
   * space for each empty square. Undefined for pictures without large gaps.
   */
  readonly visibleSquares: readonly string[] | undefined;
  /** Size of the picture without the margins (`bleed`). */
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

  /** Returns the part of the picture that fills the node's box. `trimmed` leaves out the transparent edges. */
  part(trimmed: boolean): Part {
    const { trim } = this.texture;
    if (trimmed && trim) return trim;
    return { x: this.bleed, y: this.bleed, width: this.width, height: this.height };
  }

  /** Frees the graphics memory of the file that contains this picture. */
  release() {
    this.texture.source.unload();
  }
}
