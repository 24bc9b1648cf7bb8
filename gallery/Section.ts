import type { SceneNode } from '../src/engine/index.ts';

/** One page of the gallery. */
export interface Section {
  /** Name in the page's address, and in file names of its pictures. */
  name: string;
  title: string;
  /**
   * Adds the contents of the page. The origin is the middle of the page's upper edge: `x` goes from -350 to 350, and
   * `y` from 0 down to about -1100. Add a caption under each example. Return a promise if the page takes time to build.
   */
  build(page: SceneNode): void | Promise<void>;
}
