import { KeptFiles } from '../KeptFiles.ts';

/** The mini-game's files and stored texts. */
export class Disk extends KeptFiles {
  /** Returns the names of the files and folders in a folder. */
  entriesOf(folder: string) {
    const names = this.below(folder).map((path) => path.slice(folder.length + 1).split('/')[0]);
    return [...new Set(names)];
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
