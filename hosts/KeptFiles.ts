import { createStore, del, entries, get, set } from 'idb-keyval';

export type Bytes = Uint8Array<ArrayBuffer>;

/** The files of a simulated host. They are kept in memory, and stored in the browser for the next visit. */
export class KeptFiles {
  readonly #store;
  #files = new Map<string, Bytes>();
  /** Settles when all changes so far are stored. Changes are stored one after the other. */
  #saving: Promise<unknown> = Promise.resolve();

  constructor(host: string) {
    this.#store = createStore(host, 'files');
  }

  async open() {
    this.#files = new Map(await entries(this.#store));
  }

  /** Reads a file from the browser's storage. This also works without calling `open` first. */
  readStored = (path: string) => get<Bytes>(path, this.#store);

  read = (path: string) => this.#files.get(path);

  write(path: string, content: Bytes) {
    this.#files.set(path, content);
    this.#saving = this.#saving.then(() => set(path, content, this.#store));
  }

  remove(path: string) {
    this.#saving = this.#saving.then(() => del(path, this.#store));
    return this.#files.delete(path);
  }

  /** Returns the paths of all files in a folder, or the path itself if it is a file. */
  below(path: string) {
    const folder = path.replace(/\/?$/, '/');
    return [...this.#files.keys()].filter((file) => file === path || file.startsWith(folder));
  }

  /** Resolves when all changes so far are stored. */
  saved = () => this.#saving;
}
