import { Component } from '../../engine/index.ts';

/** Fades its node out and then destroys it. Unlike an action, it continues when the scene changes. */
export class Fading extends Component {
  static override readonly className: string = 'Fading';

  constructor(readonly seconds: number) {
    super();
  }

  override update(dt: number) {
    const opacity = this.node.opacity - (255 * dt) / this.seconds;
    if (opacity > 0) this.node.opacity = opacity;
    else this.node.destroy();
  }
}
