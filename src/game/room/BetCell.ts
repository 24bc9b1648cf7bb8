import { type Button, Component, type Label, type SceneNode } from '../../engine/index.ts';

/** A bet in the list of bets. */
export class BetCell extends Component {
  static override readonly className: string = 'BetCell';

  // set by the template
  button!: Button;
  betValueLabel!: Label;
  /** Visible on the current bet. */
  chooseMark!: SceneNode;
}
