import { ClipPlayer, Component, Label } from '../../engine/index.ts';

/** Asks for the place of a bomb, with the time that is left and a burning fuse. */
export class DuDoreingUseBoomTipsPanel extends Component {
  static override readonly className: string = 'DuDoreingUseBoomTipsPanel';

  timeLabel: Label | null = null;
  fireEffect: ClipPlayer | null = null;

  override onLoad() {
    this.timeLabel = this.node.find('timeLabel')?.getComponent(Label) ?? null;
    this.fireEffect = this.node.find('fireEffect')?.getComponent(ClipPlayer) ?? null;
  }
}
