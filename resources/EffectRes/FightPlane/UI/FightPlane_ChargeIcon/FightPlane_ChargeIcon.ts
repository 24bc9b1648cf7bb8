import { ClipPlayer, SceneNode, type Template } from '../../../../../src/engine/index.ts';
import { picture } from '../../../../../src/game/widgets/frames/index.ts';
import shake from './FightPlane_ChargeIcon_action/FightPlane_ChargeIcon.ts';

/** The animated icon of the button that offers a pack for a player's first payment. */
const icon: Template = {
  build() {
    const node = new SceneNode('FightPlane_ChargeIcon');
    picture(node, 'charge-rays').node.name = 'rays';
    picture(node, 'icon-charge', 0, 0, { width: 78, height: 78 }).node.name = 'bag';
    const clip = shake();
    node.addComponent(new ClipPlayer([clip], clip.name));
    return node;
  },
};
export default icon;
