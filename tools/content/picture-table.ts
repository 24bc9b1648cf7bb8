/** What the build reads from `art/atlases.ts`, and how its workers tell the rest about it. */

import type { Picture } from '../../art/kit/picture.ts';

/** Pixels for each design unit, unless a picture asks for others: sharp on phones, and half the weight of two. */
export const SCALE = 1.5;

/**
 * What the eye forgives a sheet: little where it reads and rests, more where things move, glow or lie behind others,
 * and nothing where a few pixels fill a whole card.
 */
export type PictureKind = 'crisp' | 'scene' | 'stretched';

export interface PictureTable {
  /** Frames by name, in atlases by their path below the resources. */
  atlases: Record<string, Record<string, Picture>>;
  /** Pictures with a file of their own, by its path. */
  singles: Record<string, Picture>;
  /** Of atlases and single pictures, by path. All others are crisp. */
  kinds: Record<string, PictureKind>;
}

/** A picture without its drawing: a number in this list names it for all workers. */
export interface PictureEntry extends Omit<Picture, 'draw' | 'oversampling'> {
  /** Missing for a picture with a file of its own. */
  atlas?: string;
  /** Of the frame, or the path of the file. */
  name: string;
}
export interface TableListing {
  atlases: string[];
  kinds: PictureTable['kinds'];
  pictures: PictureEntry[];
}

/** Every loaded frame is found by its name alone, so a second one would hide the first. */
export function checkTable({ pictures }: TableListing) {
  const places = new Map<string, string>();
  for (const { atlas, name, width, height, density = SCALE } of pictures) {
    const place = atlas ? `"${name}" in "${atlas}"` : `"${name}"`;
    if (!Number.isInteger(width * density) || !Number.isInteger(height * density)) {
      throw new Error(
        `The picture ${place} is ${width} x ${height}: at ${density} pixels a unit it doesn't fill whole pixels.`,
      );
    }
    if (!atlas && density !== SCALE) throw new Error(`Only frames of an atlas have a density: ${place}.`);
    if (!atlas) continue;
    const other = places.get(name);
    if (other) throw new Error(`Two atlases hold a frame "${name}": "${other}" and "${atlas}".`);
    places.set(name, atlas);
  }
}
