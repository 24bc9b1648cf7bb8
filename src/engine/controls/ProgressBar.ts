import { Component } from '../scene/Component.ts';
import type { SceneNode } from '../scene/SceneNode.ts';

/** A narrower fill would lose its round ends. */
const NARROWEST = 36;

/** Draws a share as the width of its `fill`. */
export class ProgressBar extends Component {
  static override readonly className: string = 'ProgressBar';

  #fill: SceneNode | null = null;
  #length = 0;
  #progress = 0;

  get fill() {
    return this.#fill;
  }

  /** Anchored at its left end, and as wide as it is at 1. */
  set fill(fill: SceneNode | null) {
    this.#fill = fill;
    this.#length = fill?.width ?? 0;
    this.#show();
  }

  get progress() {
    return this.#progress;
  }

  /** 0 to 1; what lies beyond is drawn as the nearer end. */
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
