import type { PhoneFiles } from '../../src/engine/phoneShell.ts';
import { KeptFiles } from '../KeptFiles.ts';

/** The worker that serves the game reads here too. */
export const kept = new KeptFiles('phone');

/** Where the worker looks for the files of the game, as a list in JSON. */
export const SEARCH_PATHS = '/search-paths';

/** The files that travel with the app. The server has them; here lies only the manifest. */
export const PACKAGE = '/app/';
const MANIFEST = `${PACKAGE}project.manifest`;

/** The phone's disk, as the game sees it. */
export class Disk implements PhoneFiles {
  readonly writablePath = '/data/';
  #searchPaths = [PACKAGE];

  /** Another build of the app finds an empty disk, as after an installation. True for such a first start. */
  async open() {
    await kept.open();
    const manifest = await (await fetch('/hosts/phone/project.manifest')).text();
    if (this.exists(MANIFEST) && this.read(MANIFEST) === manifest) return false;
    this.remove('/');
    this.write(MANIFEST, manifest);
    return true;
  }

  get searchPaths() {
    return this.#searchPaths;
  }

  set searchPaths(paths: string[]) {
    this.#searchPaths = paths;
    this.write(SEARCH_PATHS, JSON.stringify(paths));
  }

  exists = (path: string) => this.#find(path) !== undefined;

  read(path: string) {
    const content = this.#find(path);
    if (!content) throw new Error(`there is no file ${path}`);
    return new TextDecoder().decode(content);
  }

  /** A path without a slash before it is looked for in the search paths. */
  #find(path: string) {
    const places = path.startsWith('/') ? [''] : this.#searchPaths;
    return places.map((place) => kept.read(place + path)).find(Boolean);
  }

  write(path: string, content: string | Uint8Array) {
    kept.write(
      path,
      typeof content === 'string' ? new TextEncoder().encode(content) : new Uint8Array(content),
    );
    return true;
  }

  /** They come with their files. */
  createFolder = () => true;

  remove(path: string) {
    const found = kept.below(path);
    for (const file of found) kept.remove(file);
    return found.length > 0;
  }

  /** First comes all that is new: whoever stops in between loses nothing. */
  rename(from: string, to: string) {
    const found = kept.below(from);
    for (const file of found)
      kept.write(to + file.slice(from.length), kept.read(file) as Uint8Array<ArrayBuffer>);
    for (const file of found) kept.remove(file);
    return found.length > 0;
  }
}
