import type { SceneNode } from '../../../../src/engine/index.ts';
import { DuDoreingRoomMainLogic } from '../../../../src/game/room/DuDoreingRoomMainLogic.ts';
import { KyUIFishingRoomMainView } from '../../../../src/game/room/KyUIFishingRoomMainView.ts';
import { group, layerFrame, template } from '../../../../src/game/widgets/frames/index.ts';

/** At a corner of the screen, a node that can slide away. */
const corner = (screen: SceneNode, right: -1 | 1, up: -1 | 1) =>
  group(group(screen, (right * screen.width) / 2, (up * screen.height) / 2));

export default template(DuDoreingRoomMainLogic, (panel) => {
  const screen = layerFrame(panel);
  const view = screen.addComponent(KyUIFishingRoomMainView);
  panel.view = view;
  view.animationNodeLeftDown = corner(screen, -1, -1);
  view.animationNodeRightDown = corner(screen, 1, -1);
  view.animationNodeRightTop = corner(screen, 1, 1);
  view.animationNodeLeftTop = corner(screen, -1, 1);
});
