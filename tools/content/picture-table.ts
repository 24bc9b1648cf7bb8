/** The types of the lists in `art/atlases.ts`, and of the list that `picture-worker.ts` sends. */

import type { Picture } from '../../art/kit/picture.ts';

/** Pixels per design unit, unless a picture has its own density. */
export const SCALE = 1.5;

/**
 * How an atlas is compressed. "crisp": lightly, for texts and icons. "scene": more, for pictures that move, glow or lie
 * in the background. "stretched": nearly without loss, because a few pixels fill a large area.
 */
export type PictureKind = 'crisp' | 'scene' | 'stretched';

export interface PictureTable {
  /** The pictures of all atlases, first by the atlas's path below `resources`, then by the picture's name. */
  atlases: Record<string, Record<string, Picture>>;
  /** Pictures that have a file of their own. The keys are their paths. */
  singles: Record<string, Picture>;
  /** How atlases and single pictures are compressed, by path. Paths that are missing here use "crisp". */
  kinds: Record<string, PictureKind>;
}

/** A picture without the function that draws it. */
export interface PictureEntry extends Omit<Picture, 'draw' | 'oversampling'> {
  /** Undefined for a picture with its own file. */
  atlas?: string;
  /** Name of the picture, or the path of its file. */
  name: string;
}
export interface TableListing {
  atlases: string[];
  kinds: PictureTable['kinds'];
  pictures: PictureEntry[];
}

/** Checks the pictures' sizes, and that no two pictures in atlases have the same name. */
export function checkTable({ pictures }: TableListing) {
  const places = new Map<string, string>();
  for (const { atlas, name, width, height, density = SCALE } of pictures) {
    const place = atlas ? `"${name}" in "${atlas}"` : `"${name}"`;
    if (!Number.isInteger(width * density) || !Number.isInteger(height * density)) {
      throw new Error(
        `The picture ${place} is ${width} x ${height}: at ${density} pixels per unit, that isn't a whole number of pixels.`,
      );
    }
    if (!atlas && density !== SCALE)
      throw new Error(`Only pictures in an atlas can have a density: ${place}.`);
    if (!atlas) continue;
    const other = places.get(name);
    if (other) throw new Error(`Two atlases contain a picture "${name}": "${other}" and "${atlas}".`);
    places.set(name, atlas);
  }
}
