/** Loads assets by their paths in `resources/`, without file endings, and keeps them until they are released. */

import type { TextStyle } from '../../../art/ui/text.ts';
import type { Clip } from '../clips/Clip.ts';
import type { Atlas } from '../pictures/Atlas.ts';
import type { Frame } from '../pictures/Frame.ts';
import type { Sound } from '../sound/Sound.ts';
import { loadSound } from '../sound/Sound.ts';
import { type Progress, readEarly, readFile, readSoundEarly, runQueued } from './files.ts';
import { loadAtlas, loadPicture } from './pictures.ts';
import { findClip, findTemplate, type Template } from './registries.ts';

/** The kinds of assets, with the type of object that is loaded for each. */
export interface Assets {
  template: Template;
  atlas: Atlas;
  clip: Clip;
  sound: Sound;
  json: unknown;
  picture: Frame;
  /** A text style, for the option `style` of labels. */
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
    /** Endings of the files that belong to an asset of this kind. */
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
  /** Loads an asset, or returns it if it is already loaded. Simultaneous calls can download the same file twice. */
  async load<Kind extends AssetKind>(kind: Kind, path: string, progress?: Progress): Promise<Assets[Kind]> {
    const name = clean(path);
    const key = `${kind} ${name}`;
    const load = async () => {
      const loaded = cache.get(key)?.asset ?? (await kinds[kind].load(name, progress));
      // another request for the asset may have been faster
      const { asset } = cache.get(key) ?? { asset: loaded };
      cache.set(key, { kind, path: name, asset });
      return asset as Assets[Kind];
    };
    // Sounds bypass the queue: some browsers never finish decoding a sound, which would block all other files.
    const isAwaited = kind !== 'sound' && kinds[kind].files[0] && !cache.has(key);
    return isAwaited ? runQueued(load, kind === 'json') : load();
  },

  /** Waits until nothing else is loading, then fetches the files of an asset. Stops when `isWanted` returns false. */
  async fetchEarly(kind: AssetKind, path: string, isWanted: () => boolean) {
    const address = addressOf(clean(path));
    const read = kind === 'sound' ? readSoundEarly : readEarly;
    await Promise.all(kinds[kind].files.map((ending) => read(address + ending, isWanted)));
  },

  /** Loads all assets of a kind in a folder. Returns them by their names in that folder. */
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

  /** From now on, reads assets from `folder` if `holds` returns true for their path. */
  readFrom(folder: string, holds: (path: string) => boolean) {
    addressOf = (path) => (holds(path) ? folder : ROOT) + path;
  },

  /** Releases the asset at a path, or all assets in a folder, and frees their memory. */
  release(path: string) {
    const name = clean(path);
    for (const [key, kept] of cache) {
      if (kept.path !== name && !kept.path.startsWith(`${name}/`)) continue;
      cache.delete(key);
      (kept.asset as { release?: () => void } | null)?.release?.();
    }
  },

  /** Number of loaded files. With `ending`, only files with this ending are counted, for example ".json". */
  count(ending = '') {
    const endings = [...cache.values()].flatMap(({ kind }) => kinds[kind].files);
    return endings.filter((file) => file.endsWith(ending)).length;
  },
};
