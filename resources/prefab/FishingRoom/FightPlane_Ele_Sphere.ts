import { ClipPlayer, Cover, type SceneNode } from '../../../src/engine/index.ts';
import { KyUIRoomPlaneMaskEffLogic } from '../../../src/game/room/KyUIRoomPlaneMaskEffLogic.ts';
import { group, layerFrame, picture, template } from '../../../src/game/widgets/frames/index.ts';
import spreading from '../../animation/RoomFrozenAnim/FightPlane_Ele_Sphere.ts';
import crackling, { BOLTS } from '../../animation/RoomFrozenAnim/FightPlane_Ele_Sphere1.ts';

const NIGHT = 0x14083e;
const WHITE = 0xf0e8ff;

function cover({ node }: KyUIRoomPlaneMaskEffLogic, name: string, color: number): SceneNode {
  const layer = group(node, 0, 0, node.width, node.height, name);
  layer.addComponent(new Cover(color));
  layer.opacity = 0;
  return layer;
}

export default template(
  KyUIRoomPlaneMaskEffLogic,
  (panel) => {
    layerFrame(panel);
    cover(panel, 'night', NIGHT);
    panel.centerNode = group(panel.node, 0, 0, 0, 0, 'storm');
    for (const name of ['sphere', 'sphere-2']) {
      const { node } = picture(panel.centerNode, 'storm-sphere', 0, 0, { blend: 'add' });
      node.name = name;
      node.opacity = 0;
    }
    const bolts = group(panel.centerNode, 0, 0, 0, 0, 'bolts');
    for (let i = 0; i < BOLTS; i++) {
      const angle = (i / BOLTS) * 360;
      const arm = group(bolts);
      arm.angle = angle;
      const bolt = picture(arm, 'storm-bolt-0', 32, 0, { anchor: [0, 0.5], blend: 'add' });
      arm.name = `arm-${i}`;
      bolt.node.name = 'bolt';
    }
    const crackle = crackling();
    bolts.addComponent(new ClipPlayer([crackle], crackle.name));
    cover(panel, 'flash', WHITE);
    panel.player = panel.node.addComponent(new ClipPlayer([spreading()]));
  },
  { immediate: true },
);
