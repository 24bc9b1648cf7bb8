import { createStore, del, entries, get, set } from 'idb-keyval';

export type Bytes = Uint8Array<ArrayBuffer>;

/** The files of a stand-in host: in memory, since the game reads them without waiting, and in the browser for the next time. */
export class KeptFiles {
  readonly #store;
  #files = new Map<string, Bytes>();
  /** Changes are stored one after the other, as they were made. */
  #saving: Promise<unknown> = Promise.resolve();

  constructor(host: string) {
    this.#store = createStore(host, 'files');
  }

  async open() {
    this.#files = new Map(await entries(this.#store));
  }

  /** Straight from the browser, for whoever did not open them. */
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

  /** What lies at a path, or anywhere below it when it is a folder. */
  below(path: string) {
    const folder = path.replace(/\/?$/, '/');
    return [...this.#files.keys()].filter((file) => file === path || file.startsWith(folder));
  }

  /** Resolves when all changes so far outlast a reload. */
  saved = () => this.#saving;
}
