import { Component, type Label } from '../../engine/index.ts';

/** Counts down the time of a laser. */
export class KyFihsingLaserTipsBoardPanel extends Component {
  static override readonly className: string = 'KyFihsingLaserTipsBoardPanel';

  timeLabel!: Label;

  SetShowNum(seconds: number) {
    this.timeLabel.text = seconds;
  }
}
