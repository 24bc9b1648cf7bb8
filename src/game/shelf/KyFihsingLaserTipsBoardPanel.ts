import { Component, type Label } from '../../engine/index.ts';

/** Shows the remaining seconds of a laser. Not used in the game yet. */
export class KyFihsingLaserTipsBoardPanel extends Component {
  static override readonly className: string = 'KyFihsingLaserTipsBoardPanel';

  timeLabel!: Label;

  SetShowNum(seconds: number) {
    this.timeLabel.text = seconds;
  }
}
