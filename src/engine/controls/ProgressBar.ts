import { Component } from '../scene/Component.ts';
import type { SceneNode } from '../scene/SceneNode.ts';

/** Smallest width of the fill. A narrower one would lose its round ends. */
const NARROWEST = 36;

/** Shows a progress from 0 to 1 as the width of `fill`. */
export class ProgressBar extends Component {
  static override readonly className: string = 'ProgressBar';

  #fill: SceneNode | null = null;
  #length = 0;
  #progress = 0;

  get fill() {
    return this.#fill;
  }

  /** The node whose width shows the progress. Its anchor must be at the left end. */
  set fill(fill: SceneNode | null) {
    this.#fill = fill;
    this.#length = fill?.width ?? 0;
    this.#show();
  }

  get progress() {
    return this.#progress;
  }

  /** From 0 to 1. Smaller values are drawn as 0, larger values as 1. */
  set progress(progress: number) {
    this.#progress = progress;
    this.#show();
  }

  #show() {
    if (!this.#fill) return;
    const share = Math.min(Math.max(this.#progress || 0, 0), 1);
    this.#fill.active = share > 0;
    this.#fill.width = Math.max(NARROWEST, share * this.#length);
  }
}
