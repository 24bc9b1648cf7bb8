import { ImageSource, Texture } from 'pixi.js';
import { Atlas, type AtlasFile } from '../pictures/Atlas.ts';
import { Frame } from '../pictures/Frame.ts';
import { type Progress, readFile } from './files.ts';

/** Pictures with a file of their own have the atlases' pixels for each design unit. */
const PIXELS_PER_UNIT = 1.5;

async function decode(file: Blob, resolution: number) {
  const address = URL.createObjectURL(file);
  const image = new Image();
  image.src = address;
  try {
    await image.decode();
  } finally {
    URL.revokeObjectURL(address);
  }
  const source = new ImageSource({ resource: image, resolution });
  // The renderer would take it off the graphics card after a quiet minute: its return stops the game. It stays until
  // it is released. As an option this has no effect.
  source.autoGarbageCollect = false;
  return source;
}

export async function loadAtlas(address: string, progress?: Progress) {
  const file: AtlasFile = JSON.parse(await (await readFile(`${address}.json`, progress)).text());
  const picture = await readFile(`${address}.webp`, progress);
  return new Atlas(file, await decode(picture, Number(file.meta.scale)));
}

export async function loadPicture(address: string, progress?: Progress) {
  const source = await decode(await readFile(`${address}.webp`, progress), PIXELS_PER_UNIT);
  return new Frame(address, new Texture({ source }));
}

/**
 * A picture from anywhere, as players' portraits are. Nothing keeps it: who asked for it calls `release` on it.
 * Answers may come late and out of order.
 */
export async function loadRemotePicture(address: string): Promise<Frame> {
  return new Frame(address, new Texture({ source: await decode(await readFile(address), 1) }));
}
