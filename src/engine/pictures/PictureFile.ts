import { ExtensionType, extensions, type GlTexture, glUploadImageResource, TextureSource } from 'pixi.js';
import { host } from '../host.ts';

const UPLOADER = 'picture-file';

/**
 * A picture with its file. The pixels of one sheet fill up to 20 MB, so they go as soon as the graphics card has them.
 * Should it lose them, they come out of the file again; until then there is nothing to see.
 */
export class PictureFile extends TextureSource<ImageBitmap> {
  readonly #file: Blob;

  private constructor(file: Blob, pixels: ImageBitmap, resolution: number) {
    super({ resource: pixels, resolution, alphaMode: 'premultiplied-alpha' });
    this.uploadMethodId = UPLOADER;
    this.#file = file;
  }

  static async open(file: Blob, resolution: number) {
    return new PictureFile(file, await host.decodePicture(file), resolution);
  }

  upload(texture: GlTexture, gl: WebGL2RenderingContext, version: number) {
    // once closed it has no width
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
    const pixels = await host.decodePicture(this.#file);
    if (this.destroyed) return;
    this.resource = pixels;
    this.update();
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: UPLOADER },
  upload: (source: PictureFile, ...place: Parameters<PictureFile['upload']>) => source.upload(...place),
});
