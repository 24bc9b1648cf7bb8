import { Component } from '../engine/index.ts';

const FADE = 200;

/**
 * The small launch picture that the page shows before any script runs. It covers the game, and fades out when this
 * component's node is hidden and `isComplete` has resolved. If the scene ends earlier, it fades out at once.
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
