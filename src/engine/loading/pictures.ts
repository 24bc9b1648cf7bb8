import { Texture } from 'pixi.js';
import { Atlas, type AtlasFile } from '../pictures/Atlas.ts';
import { Frame } from '../pictures/Frame.ts';
import { PictureFile } from '../pictures/PictureFile.ts';
import { screen } from '../screen.ts';
import { type Progress, readFile } from './files.ts';

/** Pictures with a file of their own have the atlases' pixels for each design unit. */
const PIXELS_PER_UNIT = 1.5;

/** The graphics card has it from the start: at its first drawing it would hold up the game. */
async function open(file: Blob, resolution: number) {
  const picture = await PictureFile.open(file, resolution);
  screen.renderer?.texture.initSource(picture);
  return picture;
}

export async function loadAtlas(address: string, progress?: Progress) {
  const [description, picture] = await Promise.all(
    ['json', 'webp'].map((ending) => readFile(`${address}.${ending}`, progress)),
  );
  const file: AtlasFile = JSON.parse(await description.text());
  return new Atlas(file, await open(picture, Number(file.meta.scale)));
}

export async function loadPicture(address: string, progress?: Progress) {
  const source = await open(await readFile(`${address}.webp`, progress), PIXELS_PER_UNIT);
  return new Frame(address, new Texture({ source }));
}

/**
 * A picture from anywhere, as players' portraits are. Nothing keeps it: who asked for it calls `release` on it.
 * Answers may come late and out of order.
 */
export async function loadRemotePicture(address: string): Promise<Frame> {
  return new Frame(address, new Texture({ source: await open(await readFile(address), 1) }));
}
