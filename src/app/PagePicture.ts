import { Component } from '../engine/index.ts';

const FADE = 200;

/**
 * The small launch picture, which the page shows before any script runs. It lies over the game until its node is hidden
 * and what is below it is complete, or until the scene goes.
 */
export class PagePicture extends Component {
  static override readonly className = 'PagePicture';

  #element = globalThis.document?.getElementById('picture');

  constructor(readonly isComplete: Promise<unknown>) {
    super();
  }

  override onDisable() {
    this.isComplete.then(() => this.#leave());
  }

  override onDestroy() {
    this.#leave();
  }

  #leave() {
    const element = this.#element;
    this.#element = null;
    element?.animate({ opacity: 0 }, FADE).finished.finally(() => element.remove());
  }
}
