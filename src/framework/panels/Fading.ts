import { Component } from '../../engine/index.ts';

/**
 * Fades its node out and then destroys it. An action can't do this: actions end when the panels move to another scene,
 * and the node would stay visible.
 */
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
