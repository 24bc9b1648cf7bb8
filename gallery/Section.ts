import type { SceneNode } from '../src/engine/index.ts';

/** One page of the gallery. */
export interface Section {
  /** In the address, and in the names of its pictures. */
  name: string;
  title: string;
  /**
   * Fills the page. Its origin is the middle of its upper edge, so that x goes from -350 to 350 and y down
   * from 0 to about -1100; a caption under each thing says what it shows. A promise means that more is to come.
   */
  build(page: SceneNode): void | Promise<void>;
}
