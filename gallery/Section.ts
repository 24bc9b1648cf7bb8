import type { SceneNode } from '../src/engine/index.ts';

/** One page of the gallery. */
export interface Section {
  /** Name in the page's address, and in file names of its pictures. */
  name: string;
  title: string;
  /**
   * Adds the contents of the page. The origin is the middle of its upper edge: `x` goes from -350 to 350, and `y` down
   * from 0 to about -1100. A caption under each thing says what it shows. Return a promise if the page takes time to
   * build.
   */
  build(page: SceneNode): void | Promise<void>;
}
