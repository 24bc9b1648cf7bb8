import { createStore, del, entries, set } from 'idb-keyval';

/** The mini-game's files and stored texts: in memory, since the game reads them without waiting, and in the browser. */
export class Disk {
  readonly #store = createStore('mini-game', 'files');
  #files = new Map<string, Uint8Array<ArrayBuffer>>();

  async open() {
    this.#files = new Map(await entries(this.#store));
  }

  read = (path: string) => this.#files.get(path);

  write(path: string, content: Uint8Array<ArrayBuffer>) {
    this.#files.set(path, content);
    set(path, content, this.#store);
  }

  remove(path: string) {
    del(path, this.#store);
    return this.#files.delete(path);
  }

  /** What lies in a folder; without files there is none. */
  entriesOf(folder: string) {
    const below = [...this.#files.keys()].filter((path) => path.startsWith(`${folder}/`));
    return [...new Set(below.map((path) => path.slice(folder.length + 1).split('/')[0]))];
  }

  readonly storage = {
    getItem: (key: string) => {
      const text = this.read(`storage/${key}`);
      return text ? new TextDecoder().decode(text) : null;
    },
    setItem: (key: string, text: string) => this.write(`storage/${key}`, new TextEncoder().encode(text)),
    removeItem: (key: string) => {
      this.remove(`storage/${key}`);
    },
  };
}
