import type { PhoneFiles } from '../../src/engine/phoneShell.ts';
import { KeptFiles } from '../KeptFiles.ts';

/** The files on the simulated phone. The service worker also reads them, to send them to the game. */
export const kept = new KeptFiles('phone');

/** JSON file that lists the folders in which the service worker looks for the game's files. */
export const SEARCH_PATHS = '/search-paths';

/** Folder of the files that were installed with the app. In this simulator, it contains only the manifest. */
export const PACKAGE = '/app/';
const MANIFEST = `${PACKAGE}project.manifest`;

/** The phone's file system, as the game uses it. */
export class Disk implements PhoneFiles {
  readonly writablePath = '/data/';
  #searchPaths = [PACKAGE];

  /** Opens the disk. If the server has a new build of the app, removes all files and returns true. */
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
    if (!content) throw new Error(`The file ${path} does not exist.`);
    return new TextDecoder().decode(content);
  }

  /** Finds a file. Paths without a leading slash are looked up in the search paths. */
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

  /** Does nothing, because folders exist as soon as they contain a file. */
  createFolder = () => true;

  remove(path: string) {
    const found = kept.below(path);
    for (const file of found) kept.remove(file);
    return found.length > 0;
  }

  /** Moves a file or folder. Writes the new files before it removes the old ones. */
  rename(from: string, to: string) {
    const found = kept.below(from);
    for (const file of found)
      kept.write(to + file.slice(from.length), kept.read(file) as Uint8Array<ArrayBuffer>);
    for (const file of found) kept.remove(file);
    return found.length > 0;
  }
}
