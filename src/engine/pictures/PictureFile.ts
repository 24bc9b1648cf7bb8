import { ExtensionType, extensions, type GlTexture, Texture, TextureSource } from 'pixi.js';
import { host } from '../host.ts';
import { pause } from '../pause.ts';
import { screen, sentPictures } from '../screen.ts';

const UPLOADER = 'picture-file';

/** Used while the pixels aren't loaded. */
const NO_PIXELS: ImageBitmap = { width: 0, height: 0, close() {} };

/** Maximum number of pixels sent to the graphics card at once. A whole atlas would block weak phones for too long. */
const MOST_PIXELS = 1_500_000;

/**
 * A picture whose pixels are kept only by the graphics card, to save memory. If they are lost, the compressed file is
 * decoded again.
 */
export class PictureFile extends TextureSource<ImageBitmap> {
  readonly #file: Blob | Promise<Blob>;
  #sentRows = 0;
  /** Settles when the graphics card has the whole picture. */
  sent: Promise<void> | undefined;

  private constructor(
    file: Blob | Promise<Blob>,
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
    this.#file = file;
    this.on('unload', () => sentPictures.delete(this));
  }

  static async open(file: Blob, resolution: number) {
    return new PictureFile(file, await host.decodePicture(file), resolution);
  }

  /** Creates a picture whose file is still being loaded. `size` is in pixels. */
  static awaited(file: Promise<Blob>, resolution: number, size: { w: number; h: number }) {
    return new PictureFile(file, NO_PIXELS, resolution, size);
  }

  get isOnGraphicsCard() {
    return sentPictures.has(this);
  }

  /** Called when the renderer first uses the picture, and again after the graphics card has lost it. */
  upload({ target, internalFormat, format, type }: GlTexture, gl: WebGL2RenderingContext) {
    // starts with a transparent texture: without one, the picture would be black until its pixels are sent
    gl.texImage2D(target, 0, internalFormat, this.pixelWidth, this.pixelHeight, 0, format, type, null);
    this.#sentRows = 0;
    this.sent = this.#send();
  }

  /** Sends the pixels to the graphics card in strips. This leaves time to handle touches after each strip. */
  async #send() {
    if (this.resource.width === 0) {
      const pixels = await host.decodePicture(await this.#file);
      if (this.destroyed) return;
      this.resource = pixels;
    }
    for (;;) {
      await pause();
      if (!screen.renderer || this.destroyed || this.resource.width === 0) return;
      const { width, height } = this.resource;
      const { gl, texture } = screen.renderer;
      const { RGBA, TEXTURE_2D, UNSIGNED_BYTE } = gl;
      // binds another texture first, because the renderer may skip `bind(this)` otherwise
      texture.bind(Texture.EMPTY);
      texture.bind(this);
      if (screen.renderer.context.webGLVersion === 1) {
        // WebGL 1 can only send the whole picture at once
        gl.texSubImage2D(TEXTURE_2D, 0, 0, 0, RGBA, UNSIGNED_BYTE, this.resource);
        this.#sentRows = height;
      } else {
        const rows = Math.min(Math.ceil(MOST_PIXELS / width), height - this.#sentRows);
        gl.pixelStorei(gl.UNPACK_SKIP_ROWS, this.#sentRows);
        gl.texSubImage2D(TEXTURE_2D, 0, 0, this.#sentRows, width, rows, RGBA, UNSIGNED_BYTE, this.resource);
        gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
        this.#sentRows += rows;
      }
      if (this.#sentRows < height) continue;
      this.resource.close();
      sentPictures.add(this);
    }
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: UPLOADER },
  upload: (source: PictureFile, ...place: Parameters<PictureFile['upload']>) => source.upload(...place),
});
