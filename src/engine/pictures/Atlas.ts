import { Rectangle, Texture, type TextureSource } from 'pixi.js';
import { Frame, type Insets } from './Frame.ts';

interface PixelBox {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** The JSON file of an atlas. Boxes are in pixels; `borders` and `bleed` are in design units. */
export interface AtlasFile {
  frames: Record<
    string,
    {
      frame: PixelBox;
      trimmed: boolean;
      spriteSourceSize: PixelBox;
      sourceSize: { w: number; h: number };
      borders?: Insets;
      bleed?: number;
      filled?: string[];
    }
  >;
  meta: { image: string; size: { w: number; h: number }; scale: string };
}

/** Many pictures packed into one image. */
export class Atlas {
  readonly source: TextureSource;
  readonly frames = new Map<string, Frame>();

  constructor(file: AtlasFile, source: TextureSource) {
    this.source = source;
    const scale = Number(file.meta.scale);
    const units = ({ x, y, w, h }: PixelBox) => new Rectangle(x / scale, y / scale, w / scale, h / scale);
    for (const [name, data] of Object.entries(file.frames)) {
      const { w, h } = data.sourceSize;
      const texture = new Texture({
        source,
        label: name,
        frame: units(data.frame),
        orig: units({ x: 0, y: 0, w, h }),
        trim: data.trimmed ? units(data.spriteSourceSize) : undefined,
        defaultBorders: data.borders,
      });
      this.frames.set(name, new Frame(name, texture, data.bleed, data.filled));
    }
  }

  /** Frees the graphics memory. If a picture of the atlas is still shown, the renderer uploads the atlas again. */
  release() {
    this.source.unload();
  }
}
