import type { PhoneFiles } from '../../src/engine/phoneShell.ts';

/** Outlasts a reload. The worker that serves the game reads here too. */
export const openStore = () => caches.open('phone');
export const addressOf = (path: string) => `/phone-disk${path}`;

/** Where the worker looks for the files of the game, as a list in JSON. */
export const SEARCH_PATHS = '/search-paths';

/** The files that travel with the app. The server has them; of all but the manifest only the worker knows. */
export const PACKAGE = '/app/';
const MANIFEST = `${PACKAGE}project.manifest`;

/** The phone's disk: in memory, since the game reads it without waiting, and behind it in the browser's store. */
export class Disk implements PhoneFiles {
  readonly writablePath = '/data/';
  readonly #files = new Map<string, Uint8Array<ArrayBuffer>>();
  #searchPaths = [PACKAGE];
  /** Changes arrive in the store one after the other, as they were made. */
  #saving: Promise<unknown> = Promise.resolve();

  /** Another build of the app finds an empty disk, as after an installation. True for such a first start. */
  async open() {
    const store = await openStore();
    for (const { url } of await store.keys()) {
      const path = decodeURI(new URL(url).pathname).slice(addressOf('').length);
      const kept = await store.match(url);
      if (kept) this.#files.set(path, new Uint8Array(await kept.arrayBuffer()));
    }
    const manifest = await (await fetch('/hosts/phone/project.manifest')).text();
    if (this.exists(MANIFEST) && this.read(MANIFEST) === manifest) return false;
    for (const path of this.#files.keys()) this.#put(path, undefined);
    this.write(MANIFEST, manifest);
    return true;
  }

  /** Resolves when all changes so far outlast a reload. */
  saved() {
    return this.#saving;
  }

  get searchPaths() {
    return this.#searchPaths;
  }

  set searchPaths(paths: string[]) {
    this.#searchPaths = paths;
    this.write(SEARCH_PATHS, JSON.stringify(paths));
  }

  exists(path: string) {
    return this.#find(path) !== undefined;
  }

  read(path: string) {
    const content = this.#find(path);
    if (!content) throw new Error(`there is no file ${path}`);
    return new TextDecoder().decode(content);
  }

  write(path: string, content: string | Uint8Array) {
    this.#put(
      path,
      typeof content === 'string' ? new TextEncoder().encode(content) : new Uint8Array(content),
    );
    return true;
  }

  /** They come with their files. */
  createFolder = () => true;

  remove(path: string) {
    const found = this.#below(path);
    for (const file of found) this.#put(file, undefined);
    return found.length > 0;
  }

  rename(from: string, to: string) {
    const found = this.#below(from);
    // first all that is new: whoever stops in between loses nothing
    for (const file of found)
      this.#put(withoutSlash(to) + file.slice(withoutSlash(from).length), this.#files.get(file));
    for (const file of found) this.#put(file, undefined);
    return found.length > 0;
  }

  /** A path without a slash before it is looked for in the search paths. */
  #find(path: string) {
    const places = path.startsWith('/') ? [''] : this.#searchPaths;
    return places.map((place) => this.#files.get(place + path)).find(Boolean);
  }

  #below(path: string) {
    const name = withoutSlash(path);
    return [...this.#files.keys()].filter((file) => file === name || file.startsWith(`${name}/`));
  }

  #put(path: string, content: Uint8Array<ArrayBuffer> | undefined) {
    if (content) this.#files.set(path, content);
    else this.#files.delete(path);
    this.#saving = this.#saving.then(async () => {
      const store = await openStore();
      if (content) await store.put(addressOf(path), new Response(content));
      else await store.delete(addressOf(path));
    });
  }
}

const withoutSlash = (path: string) => path.replace(/\/$/, '');
