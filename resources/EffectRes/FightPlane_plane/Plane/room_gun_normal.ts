import { ClipPlayer, SceneNode, type Template } from '../../../../src/engine/index.ts';
import { group, picture } from '../../../../src/game/widgets/frames/index.ts';
import flying from './Plane_action/Plane.ts';

/** The player's plane. Its component comes with the code that flies it. */
const template: Template = {
  build() {
    const node = new SceneNode('room_gun_normal');
    const add = (name: string, frame: string, x: number, y: number, anchorY = 0.5) => {
      const added = picture(node, frame, x, y, { anchor: [0.5, anchorY], blend: 'add' }).node;
      added.name = name;
    };
    add('Tail01', 'plane-tail', -14, -56, 1);
    add('Tail02', 'plane-tail', 14, -56, 1);
    picture(node, 'zaderuve_room_self_zaderuve_0_C').node.name = 'Plane_Player';
    add('Reflection', 'plane-reflection', 0, 44);
    group(node, 0, 0, 0, 0, 'nodeBarrel');
    group(node, 0, 0, 0, 0, 'effectRootNode');
    const clip = flying();
    node.addComponent(new ClipPlayer([clip], clip.name));
    return node;
  },
};
export default template;
