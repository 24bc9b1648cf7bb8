import { type Button, Component, type Label, type SceneNode } from '../../engine/index.ts';

/** One of the bets to choose from. */
export class BetCell extends Component {
  static override readonly className: string = 'BetCell';

  // bound by the template
  button!: Button;
  betValueLabel!: Label;
  /** Shown on the bet that is in force. */
  chooseMark!: SceneNode;
}
