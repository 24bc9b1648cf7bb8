import { Texture } from 'pixi.js';
import { host } from '../host.ts';
import { pause } from '../pause.ts';
import { Atlas, type AtlasFile } from '../pictures/Atlas.ts';
import { Frame } from '../pictures/Frame.ts';
import { PictureFile } from '../pictures/PictureFile.ts';
import { screen } from '../screen.ts';
import { FileRefused, type Progress, readFile } from './files.ts';

/** Pictures with a file of their own have the atlases' pixels for each design unit. */
const PIXELS_PER_UNIT = 1.5;

/** The graphics card has it from the start: at its first drawing it would hold up the game. */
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

/** Asks ever more rarely, until the picture is there and whole. */
async function retryUntilLoaded(address: string) {
  for (let wait = PAUSE; ; wait *= 2) {
    console.warn(`${address} is missing, going on without it`);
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

/** Whoever builds a panel without it won't have the pictures later either, so it is worth a moment. */
async function readDescription(address: string, progress?: Progress): Promise<AtlasFile> {
  for (let tries = 1; tries <= TRIES; tries++) {
    const file = await readUnlessRefused(address, progress);
    try {
      if (file) return JSON.parse(await file.text());
    } catch {
      // as if it weren't there
    }
    await pause(PAUSE);
  }
  return EMPTY;
}

/**
 * Nobody is kept from playing by a picture that the server doesn't have, or that is broken: its place stays empty until
 * it comes. A bad line is waited for instead, since it would cost all pictures.
 */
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

/**
 * A picture from anywhere, as players' portraits are. Nothing keeps it: who asked for it calls `release` on it.
 * Answers may come late and out of order.
 */
export async function loadRemotePicture(address: string): Promise<Frame> {
  return new Frame(address, new Texture({ source: await open(await readFile(address), 1) }));
}
