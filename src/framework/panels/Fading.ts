import { Component } from '../../engine/index.ts';

/**
 * Fades its node and then takes it away. Not an action: those end when the panels move into another scene, and the
 * picture would stay.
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
