/**
 * A process that draws pictures of a `PictureTable`. It sends a list of all pictures, then draws those whose indexes it
 * receives.
 */

import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import sharp from 'sharp';
import type { Picture } from '../../art/kit/picture.ts';
import { render } from '../../art/kit/render.ts';
import { type PictureTable, SCALE } from './picture-table.ts';

const [table, cache] = process.argv.slice(2);
// one thread is enough, because there is a worker for each core
sharp.concurrency(1);

/** The code that turns SVG into pixels. When it changes, all pictures are drawn again. */
const renderer = await readFile(new URL('../../art/kit/render.ts', import.meta.url));

const { atlases, singles, kinds } = (await import(table)) as PictureTable;
const pictures = [
  ...Object.entries(atlases).flatMap(([atlas, frames]) =>
    Object.entries(frames).map(([name, picture]) => ({ atlas, name, picture })),
  ),
  ...Object.entries(singles).map(([name, picture]) => ({ name, picture })),
];

process.on('message', async (index: number) => {
  const { name, picture } = pictures[index];
  try {
    process.send?.({ index, ...(await draw(picture)) });
  } catch (error) {
    process.send?.({ index, error: `The picture "${name}" can't be drawn: ${(error as Error).stack}` });
  }
});
process.send?.({
  atlases: Object.keys(atlases),
  kinds,
  pictures: pictures.map(({ picture: { width, height, bleed, slice, tile, density, gaps }, ...place }) => ({
    ...place,
    ...{ width, height, bleed, slice, tile, density, gaps },
  })),
});

/** Returns the picture's file. Draws it only if the cache has no file for the same SVG text and scale. */
async function draw(picture: Picture) {
  const { width, height, oversampling, density = SCALE } = picture;
  const hash = createHash('sha256').update(renderer);
  hash.update(JSON.stringify([density, width, height, oversampling])).update(picture.draw(density));
  const file = join(cache, `${hash.digest('hex').slice(0, 32)}.png`);
  if (existsSync(file)) return { file, rendered: false };
  // the file gets its final name only when it is complete
  const unfinished = `${file}.${process.pid}`;
  await writeFile(unfinished, await render(picture, density));
  await rename(unfinished, file);
  return { file, rendered: true };
}
