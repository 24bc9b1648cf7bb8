import { ClipPlayer, SceneNode, type Template } from '../../../src/engine/index.ts';
import { picture } from '../../../src/game/widgets/frames/index.ts';
import breathe from './FightPlane_ChargeTip_action/FightPlane_ChargeTip.ts';

/** Never shown. Rooms load this template only for its atlas and clips. */
const light: Template = {
  build() {
    const node = new SceneNode('FightPlane_ChargeTip');
    picture(node, 'bill-light', 0, 0, { width: 600, height: 160 }).node.name = 'Loop';
    const clip = breathe();
    node.addComponent(new ClipPlayer([clip], clip.name));
    return node;
  },
};
export default light;
