import { ClipPlayer, SceneNode, type Template } from '../../../../src/engine/index.ts';
import { group, picture } from '../../../../src/game/widgets/frames/index.ts';
import flying from './Plane_action/Plane.ts';

/** The pictures of the player's plane. */
const template: Template = {
  build() {
    const node = new SceneNode('room_gun_normal');
    picture(node, 'plane-tail', -14, -56, { anchor: [0.5, 1] }).node.name = 'Tail01';
    picture(node, 'plane-tail', 14, -56, { anchor: [0.5, 1] }).node.name = 'Tail02';
    picture(node, 'zaderuve_room_self_zaderuve_0_C').node.name = 'Plane_Player';
    picture(node, 'plane-reflection', 0, 44, { blend: 'add' }).node.name = 'Reflection';
    group(node, 0, 0, 0, 0, 'nodeBarrel');
    group(node, 0, 0, 0, 0, 'effectRootNode');
    const clip = flying();
    node.addComponent(new ClipPlayer([clip], clip.name));
    return node;
  },
};
export default template;
