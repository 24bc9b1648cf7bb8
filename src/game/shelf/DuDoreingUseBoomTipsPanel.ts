import { ClipPlayer, Component, Label } from '../../engine/index.ts';

/**
 * Asks the player to choose a place for a bomb, and shows the remaining time and a burning fuse. Not used in the game
 * yet.
 */
export class DuDoreingUseBoomTipsPanel extends Component {
  static override readonly className: string = 'DuDoreingUseBoomTipsPanel';

  timeLabel: Label | null = null;
  fireEffect: ClipPlayer | null = null;

  override onLoad() {
    this.timeLabel = this.node.find('timeLabel')?.getComponent(Label) ?? null;
    this.fireEffect = this.node.find('fireEffect')?.getComponent(ClipPlayer) ?? null;
  }
}
