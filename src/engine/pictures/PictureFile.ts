import { ExtensionType, extensions, type GlTexture, glUploadImageResource, TextureSource } from 'pixi.js';
import { host } from '../host.ts';

const UPLOADER = 'picture-file';

/** As a bitmap is once it is closed. */
const NO_PIXELS: ImageBitmap = { width: 0, height: 0, close() {} };

/**
 * A picture with its file. The pixels of one sheet fill up to 20 MB, so they go as soon as the graphics card has them.
 * Should it lose them, they come out of the file again; until then there is nothing to see.
 */
export class PictureFile extends TextureSource<ImageBitmap> {
  readonly #read: () => Promise<ImageBitmap>;

  private constructor(
    read: () => Promise<ImageBitmap>,
    pixels: ImageBitmap,
    resolution: number,
    { w, h } = { w: pixels.width, h: pixels.height },
  ) {
    super({
      resource: pixels,
      resolution,
      width: w / resolution,
      height: h / resolution,
      alphaMode: 'premultiplied-alpha',
    });
    this.uploadMethodId = UPLOADER;
    this.#read = read;
  }

  static async open(file: Blob, resolution: number) {
    const read = () => host.decodePicture(file);
    return new PictureFile(read, await read(), resolution);
  }

  /** One that is still to come, of so many pixels. */
  static awaited(read: () => Promise<ImageBitmap>, resolution: number, size: { w: number; h: number }) {
    return new PictureFile(read, NO_PIXELS, resolution, size);
  }

  upload(texture: GlTexture, gl: WebGL2RenderingContext, version: number) {
    if (this.resource.width > 0) {
      glUploadImageResource.upload(this, texture, gl, version);
      this.resource.close();
      return;
    }
    // a texture without any pixels would be black
    const { target, internalFormat, format, type } = texture;
    gl.texImage2D(target, 0, internalFormat, 1, 1, 0, format, type, null);
    this.#bringBack();
  }

  async #bringBack() {
    const pixels = await this.#read();
    if (this.destroyed) return;
    this.resource = pixels;
    this.update();
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: UPLOADER },
  upload: (source: PictureFile, ...place: Parameters<PictureFile['upload']>) => source.upload(...place),
});
