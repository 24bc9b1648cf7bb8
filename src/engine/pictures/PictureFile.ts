import { ExtensionType, extensions, type GlTexture, Texture, TextureSource } from 'pixi.js';
import { host } from '../host.ts';
import { pause } from '../pause.ts';
import { screen, sentPictures } from '../screen.ts';

const UPLOADER = 'picture-file';

/** As a bitmap is once it is closed. */
const NO_PIXELS: ImageBitmap = { width: 0, height: 0, close() {} };

/** The graphics card takes so many pixels at a time: a whole sheet would hold up a weak phone for half a second. */
const MOST_PIXELS = 1_500_000;

/**
 * A picture with its file. The pixels of one sheet fill up to 20 MB, so they go as soon as the graphics card has them.
 * Should it lose them, they come out of the file again; until then there is nothing to see.
 */
export class PictureFile extends TextureSource<ImageBitmap> {
  readonly #file: Blob | Promise<Blob>;
  /** So many have reached the graphics card. */
  #sentRows = 0;
  /** Settled when all have. */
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

  /** One that is still to come, of so many pixels. */
  static awaited(file: Promise<Blob>, resolution: number, size: { w: number; h: number }) {
    return new PictureFile(file, NO_PIXELS, resolution, size);
  }

  get isOnGraphicsCard() {
    return sentPictures.has(this);
  }

  /** The renderer asks for it, again when the graphics card has lost the picture. */
  upload({ target, internalFormat, format, type }: GlTexture, gl: WebGL2RenderingContext) {
    // nothing to see; without this it would be black
    gl.texImage2D(target, 0, internalFormat, this.pixelWidth, this.pixelHeight, 0, format, type, null);
    this.#sentRows = 0;
    this.sent = this.#send();
  }

  /** In strips, with a moment after each in which touches are heard. */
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
      // one that is bound already would not be the one that is written to
      texture.bind(Texture.EMPTY);
      texture.bind(this);
      if (screen.renderer.context.webGLVersion === 1) {
        // it knows no strips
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
