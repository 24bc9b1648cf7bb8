import { Texture } from 'pixi.js';
import { host } from '../host.ts';
import { pause } from '../pause.ts';
import { Atlas, type AtlasFile } from '../pictures/Atlas.ts';
import { Frame } from '../pictures/Frame.ts';
import { PictureFile } from '../pictures/PictureFile.ts';
import { screen } from '../screen.ts';
import { FileRefused, type Progress, readFile } from './files.ts';

/** Pixels per design unit in pictures that aren't part of an atlas. */
const PIXELS_PER_UNIT = 1.5;

/** Sends a picture to the graphics card in advance, so that the game doesn't stutter when the picture appears. */
function show(picture: PictureFile) {
  screen.renderer?.texture.initSource(picture);
  return picture;
}

async function open(file: Blob, resolution: number) {
  const picture = show(await PictureFile.open(file, resolution));
  await picture.sent;
  return picture;
}

const PAUSE = 2000;

/** Requests a picture at ever longer intervals, until it arrives undamaged. */
async function retryUntilLoaded(address: string) {
  for (let wait = PAUSE; ; wait *= 2) {
    console.warn(`${address} is missing or damaged. The game continues without it and tries again.`);
    await pause(wait);
    try {
      const file = await readFile(address);
      (await host.decodePicture(file)).close();
      return file;
    } catch {}
  }
}

const readUnlessRefused = (address: string, progress?: Progress) =>
  readFile(address, progress).catch((error) => {
    if (error instanceof FileRefused) return null;
    throw error;
  });

const EMPTY: AtlasFile = { frames: {}, meta: { image: '', size: { w: 1, h: 1 }, scale: '1' } };
const TRIES = 3;

/** Reads the JSON file of an atlas. Tries several times. */
async function readDescription(address: string, progress?: Progress): Promise<AtlasFile> {
  for (let tries = 1; tries <= TRIES; tries++) {
    const file = await readUnlessRefused(address, progress);
    try {
      if (file) return JSON.parse(await file.text());
    } catch {
      // a damaged file is treated like a missing one
    }
    await pause(PAUSE);
  }
  return EMPTY;
}

/** Loads an atlas. If its image file is missing or damaged, its pictures are invisible until a retry succeeds. */
export async function loadAtlas(address: string, progress?: Progress) {
  const sheet = `${address}.webp`;
  const [description, file] = await Promise.all([
    readDescription(`${address}.json`, progress),
    readUnlessRefused(sheet, progress),
  ]);
  const { size, scale } = description.meta;
  const picture =
    (file && (await open(file, Number(scale)).catch(() => null))) ??
    show(PictureFile.awaited(retryUntilLoaded(sheet), Number(scale), size));
  return new Atlas(description, picture);
}

export async function loadPicture(address: string, progress?: Progress) {
  const source = await open(await readFile(`${address}.webp`, progress), PIXELS_PER_UNIT);
  return new Frame(address, new Texture({ source }));
}

/** Loads a picture from any address, for example a player's portrait. Call `release` after use. */
export async function loadRemotePicture(address: string): Promise<Frame> {
  return new Frame(address, new Texture({ source: await open(await readFile(address), 1) }));
}
