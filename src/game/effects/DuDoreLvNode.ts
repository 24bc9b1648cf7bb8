import { Component, type SceneNode } from '../../engine/index.ts';
import type { DuDore } from '../targets/DuDore.ts';
import type { DuDoreingUISpriteNum } from '../widgets/DuDoreingUISpriteNum.ts';

const DIGIT = 15;
const MARGIN = 40;
/** Distance from the target's lower edge to the center of the label. */
const GAP = 16 + 17;

/** Shows the level of a target that is being hit. */
export class DuDoreLvNode extends Component {
  static override readonly className: string = 'DuDoreLvNode';

  // set by the template
  bgNode!: SceneNode;
  lvLabel!: DuDoreingUISpriteNum;

  bindFish: DuDore | null = null;

  /** Attaches the label to the target's own node, which never rotates, so that the text stays upright. */
  SetBindFishAndShow(fish: DuDore) {
    this.bindFish = fish;
    const level = fish.nLvShowValue;
    this.lvLabel.SetShowNum(level);
    this.bgNode.width = String(level).length * DIGIT + MARGIN;
    const { node } = this;
    if (node.parent !== fish) {
      node.detach();
      fish.addChild(node, 1);
    }
    const { height, scaleY } = fish.nodeFish;
    node.setPosition(0, -3 - Math.floor((height * scaleY) / 2) - GAP);
    node.active = true;
  }
}
