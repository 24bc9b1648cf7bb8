import { Component } from '../engine/index.ts';

const FADE = 200;

/** Fades out the small launch picture that the page shows while the game starts. */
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
