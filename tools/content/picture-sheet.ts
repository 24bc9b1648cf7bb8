/** Packs pictures into an atlas, in the format that PixiJS reads. */

import { basename } from 'node:path';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import sharp, { type CreateRaw, type WebpOptions } from 'sharp';
import { times } from '../../art/kit/math.ts';
import { type PictureEntry, type PictureKind, SCALE } from './picture-table.ts';

/** Largest texture that all phones support, in pixels. */
const MAX_SIZE = 4096;
/** Width of the border around each picture, in pixels. The border repeats the picture's edge. */
const BORDER = 2;

export interface DrawnFrame extends PictureEntry {
  file: string;
}
interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}
/** The area of a picture in the atlas, including the border around the picture. */
interface Place extends Box {
  /** The part of the drawing that is in the atlas. Transparent margins are mostly cut off. */
  shown: Box;
  filled?: string[];
  pixels: Buffer;
}

export async function packAtlas(path: string, frames: readonly DrawnFrame[], kind?: PictureKind) {
  // frames with the same file are packed only once
  const places = new Map<string, Place>();
  for (const frame of frames) {
    if (!places.has(frame.file)) places.set(frame.file, await cutOut(frame));
  }
  const packer = new MaxRectsPacker<Place>(MAX_SIZE, MAX_SIZE, 0, { smart: true, pot: false, square: false });
  packer.addArray([...places.values()]);
  if (packer.bins.length > 1) {
    throw new Error(
      `The atlas "${path}" needs more than ${MAX_SIZE} x ${MAX_SIZE} pixels. Divide it into two.`,
    );
  }
  // an empty atlas still gets a picture, so that it loads like all others
  const { width, height } = packer.bins[0] ?? { width: 1, height: 1 };
  const sheet = Buffer.alloc(width * height * 4);
  for (const place of places.values()) {
    const rowLength = place.width * 4;
    for (let row = 0; row < place.height; row++) {
      const target = ((place.y + row) * width + place.x) * 4;
      place.pixels.copy(sheet, target, row * rowLength, (row + 1) * rowLength);
    }
  }
  const description = {
    frames: Object.fromEntries(
      frames.map((frame) => [frame.name, describe(frame, places.get(frame.file) as Place)]),
    ),
    meta: {
      image: `${basename(path)}.webp`,
      format: 'RGBA8888',
      size: { w: width, h: height },
      scale: String(SCALE),
    },
  };
  return { image: await toWebp(sheet, kind, { width, height, channels: 4 }), description };
}

/** `alphaQuality` sets the number of levels of transparency: 72 keeps 32 levels, and 76 keeps 64. */
const LOSSY: WebpOptions = { alphaQuality: 72, smartSubsample: true, smartDeblock: true };
const FORMATS: Record<PictureKind, WebpOptions> = {
  crisp: { ...LOSSY, quality: 75, alphaQuality: 76 },
  scene: { ...LOSSY, quality: 64 },
  stretched: { nearLossless: true, quality: 40 },
};

export const toWebp = (image: Buffer | string, kind: PictureKind = 'crisp', raw?: CreateRaw) =>
  sharp(image, { raw })
    .webp({ effort: 6, ...FORMATS[kind] })
    .toBuffer();

/** Describes a picture in the format of PixiJS. Slices and bleed are in design units, all other sizes in pixels. */
function describe(
  { width, height, bleed, slice, density = SCALE }: PictureEntry,
  { x, y, shown, filled }: Place,
) {
  const stretch = SCALE / density;
  return {
    frame: { x: x + BORDER, y: y + BORDER, w: shown.width, h: shown.height },
    trimmed: shown.width < width * density || shown.height < height * density,
    spriteSourceSize: {
      x: shown.x * stretch,
      y: shown.y * stretch,
      w: shown.width * stretch,
      h: shown.height * stretch,
    },
    sourceSize: { w: width * SCALE, h: height * SCALE },
    ...(slice && { borders: { left: slice[0], top: slice[1], right: slice[2], bottom: slice[3] } }),
    ...(bleed && { bleed }),
    ...(filled && { filled }),
  };
}

/** Cuts off a picture's transparent margin, unless the picture is stretched or repeated. */
async function cutOut({ file, slice, tile, gaps }: DrawnFrame): Promise<Place> {
  const { data, info } = await sharp(file).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  const { width, height } = info;
  const shown = slice || tile ? { x: 0, y: 0, width, height } : filledPart(data, width, height);
  recolorFaintPixels(data, width, height);
  const pixels = await sharp(data, { raw: { width, height, channels: 4 } })
    .extract({ left: shown.x, top: shown.y, width: shown.width, height: shown.height })
    .extend({ left: BORDER, top: BORDER, right: BORDER, bottom: BORDER, extendWith: 'copy' })
    .raw()
    .toBuffer();
  const size = { width: shown.width + 2 * BORDER, height: shown.height + 2 * BORDER };
  return { x: 0, y: 0, ...size, shown, pixels, ...(gaps && { filled: filledSquares(pixels, size) }) };
}

/** Pixels with a lower alpha (0-255) are so transparent that their color hardly matters. */
const FAINT_ALPHA = 32;

/** Gives faint pixels the average color of their neighbors, which makes the files smaller. */
function recolorFaintPixels(pixels: Buffer, width: number, height: number) {
  const own = Buffer.from(pixels);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const pixel = (y * width + x) * 4;
      if (own[pixel + 3] >= FAINT_ALPHA) continue;
      let [red, green, blue, all] = [0, 0, 0, 0];
      for (let v = Math.max(y - 3, 0); v < Math.min(y + 4, height); v++) {
        for (let u = Math.max(x - 3, 0); u < Math.min(x + 4, width); u++) {
          const near = (v * width + u) * 4;
          const alpha = own[near + 3];
          red += own[near] * alpha;
          green += own[near + 1] * alpha;
          blue += own[near + 2] * alpha;
          all += alpha;
        }
      }
      if (all === 0) continue;
      pixels[pixel] = red / all;
      pixels[pixel + 1] = green / all;
      pixels[pixel + 2] = blue / all;
    }
  }
}

/**
 * Pictures with large gaps are divided into squares of about this size, in pixels. The game doesn't draw empty squares.
 */
const SQUARE_SIZE = 24;
/** Pixels with this alpha (0-255) or less count as empty. */
const MAX_INVISIBLE_ALPHA = 3;

/** Divides the picture into equal squares. Returns a string for each row, with "#" for each square that isn't empty. */
function filledSquares(pixels: Buffer, size: { width: number; height: number }) {
  const [width, height] = [size.width - 2 * BORDER, size.height - 2 * BORDER];
  const [columns, rows] = [Math.ceil(width / SQUARE_SIZE), Math.ceil(height / SQUARE_SIZE)];
  const isFilled = (column: number, row: number) => {
    // also checks the pixels around the square, because they blend into its edge when the game scales the picture
    const [left, right] = [column, column + 1].map((edge) => BORDER + Math.round((edge * width) / columns));
    const [top, bottom] = [row, row + 1].map((edge) => BORDER + Math.round((edge * height) / rows));
    for (let y = top - 1; y <= bottom; y++) {
      for (let x = left - 1; x <= right; x++) {
        if (pixels[(y * size.width + x) * 4 + 3] > MAX_INVISIBLE_ALPHA) return true;
      }
    }
    return false;
  };
  return times(rows, (row) => times(columns, (column) => (isFilled(column, row) ? '#' : ' ')).join(''));
}

function filledPart(pixels: Buffer, width: number, height: number): Box {
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (pixels[(y * width + x) * 4 + 3] === 0) continue;
      left = Math.min(left, x);
      right = Math.max(right, x + 1);
      top = Math.min(top, y);
      bottom = y + 1;
    }
  }
  return right > left
    ? { x: left, y: top, width: right - left, height: bottom - top }
    : { x: 0, y: 0, width: 1, height: 1 };
}
