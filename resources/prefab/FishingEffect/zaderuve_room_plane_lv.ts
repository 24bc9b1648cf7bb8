import { DuDoreLvNode } from '../../../src/game/effects/DuDoreLvNode.ts';
import { DuDoreingUISpriteNum } from '../../../src/game/widgets/DuDoreingUISpriteNum.ts';
import { picture, template } from '../../../src/game/widgets/frames/index.ts';

export default template(DuDoreLvNode, (label) => {
  label.bgNode = picture(label.node, 'zaderuve_fish_lv_bg', 0, 0, { width: 64, height: 34 }).node;
  label.lvLabel = new DuDoreingUISpriteNum('fish-level');
  label.lvLabel.SetNumContentSize(120, 15);
  label.node.addChild(label.lvLabel);
});
