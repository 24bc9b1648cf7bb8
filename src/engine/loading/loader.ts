/** Brings content by its path below the resources, without ending, and keeps it until it is released. */

import type { TextStyle } from '../../../art/ui/text.ts';
import type { Clip } from '../clips/Clip.ts';
import type { Atlas } from '../pictures/Atlas.ts';
import type { Frame } from '../pictures/Frame.ts';
import type { Sound } from '../sound/Sound.ts';
import { loadSound } from '../sound/Sound.ts';
import { type Progress, readEarly, readFile, readSoundEarly, runQueued } from './files.ts';
import { loadAtlas, loadPicture } from './pictures.ts';
import { findClip, findTemplate, type Template } from './registries.ts';

/** What each kind gives. */
export interface Assets {
  template: Template;
  atlas: Atlas;
  clip: Clip;
  sound: Sound;
  json: unknown;
  picture: Frame;
  /** A look for labels: their option `style`. */
  font: TextStyle;
}
export type AssetKind = keyof Assets;

const ROOT = `${import.meta.env.BASE_URL}resources/`;
let addressOf = (path: string) => ROOT + path;

const readJson = async (address: string, progress?: Progress) =>
  JSON.parse(await (await readFile(`${address}.json`, progress)).text());

function found<Thing>(thing: Thing | undefined, path: string): Thing {
  if (!thing) throw new Error(`There is no "${path}".`);
  return thing;
}

const kinds: {
  [Kind in AssetKind]: {
    load: (path: string, progress?: Progress) => Assets[Kind] | Promise<Assets[Kind]>;
    /** Endings of its files. */
    files: readonly string[];
  };
} = {
  template: { load: (path) => found(findTemplate(path), path), files: [''] },
  clip: { load: (path) => found(findClip(path), path)(), files: [''] },
  atlas: { load: (path, progress) => loadAtlas(addressOf(path), progress), files: ['.json', '.webp'] },
  picture: { load: (path, progress) => loadPicture(addressOf(path), progress), files: ['.webp'] },
  sound: { load: (path, progress) => loadSound(addressOf(path), progress), files: ['.mp3'] },
  json: { load: (path, progress) => readJson(addressOf(path), progress), files: ['.json'] },
  font: { load: (path, progress) => readJson(addressOf(path), progress), files: ['.json'] },
};

interface Kept {
  kind: AssetKind;
  path: string;
  asset: unknown;
}
const cache = new Map<string, Kept>();

const clean = (path: string) => path.replace(/^\//, '');

export const loader = {
  /**
   * Each call asks anew unless the asset is there: when a request hangs, a second one can still succeed.
   * The answer never comes inside the call.
   */
  async load<Kind extends AssetKind>(kind: Kind, path: string, progress?: Progress): Promise<Assets[Kind]> {
    const name = clean(path);
    const key = `${kind} ${name}`;
    const load = async () => {
      const loaded = cache.get(key)?.asset ?? (await kinds[kind].load(name, progress));
      // another request for it may have been faster
      const { asset } = cache.get(key) ?? { asset: loaded };
      cache.set(key, { kind, path: name, asset });
      return asset as Assets[Kind];
    };
    // some browsers never answer who wants a sound decoded
    const isAwaited = kind !== 'sound' && kinds[kind].files[0] && !cache.has(key);
    return isAwaited ? runQueued(load, kind === 'json') : load();
  },

  /** Brings the files of an asset once nothing else is loading, and only while the asset is wanted. */
  async fetchEarly(kind: AssetKind, path: string, isWanted: () => boolean) {
    const address = addressOf(clean(path));
    const read = kind === 'sound' ? readSoundEarly : readEarly;
    await Promise.all(kinds[kind].files.map((ending) => read(address + ending, isWanted)));
  },

  /** All assets of a kind in a folder, by their names there. */
  async loadFolder<Kind extends AssetKind>(
    kind: Kind,
    folder: string,
  ): Promise<Record<string, Assets[Kind]>> {
    const start = `${clean(folder)}/`;
    const [ending] = kinds[kind].files;
    const all: string[] = await readJson(addressOf('files'));
    const names = all
      .filter((file) => file.startsWith(start) && file.endsWith(ending))
      .map((file) => file.slice(start.length, file.length - ending.length));
    const assets = await Promise.all(names.map((name) => loader.load(kind, start + name)));
    return Object.fromEntries(names.map((name, i) => [name, assets[i]]));
  },

  /** From now on what the folder holds is read there: paths below the resources, without their endings. */
  readFrom(folder: string, holds: (path: string) => boolean) {
    addressOf = (path) => (holds(path) ? folder : ROOT) + path;
  },

  /** Forgets the assets of a path or of a whole folder, with all that belongs to them. */
  release(path: string) {
    const name = clean(path);
    for (const [key, kept] of cache) {
      if (kept.path !== name && !kept.path.startsWith(`${name}/`)) continue;
      cache.delete(key);
      (kept.asset as { release?: () => void } | null)?.release?.();
    }
  },

  /** How many files are kept; `ending` as in ".json". */
  count(ending = '') {
    const endings = [...cache.values()].flatMap(({ kind }) => kinds[kind].files);
    return endings.filter((file) => file.endsWith(ending)).length;
  },
};
