import type { SceneNode } from '../../../src/engine/index.ts';
import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { KyUIFishingRoomBgLogic } from '../../../src/game/room/KyUIFishingRoomBgLogic.ts';
import { KyUIFishingRoomBgView, PERIOD } from '../../../src/game/room/KyUIFishingRoomBgView.ts';
import { KyUIFishingRoomFishStageLogic } from '../../../src/game/room/KyUIFishingRoomFishStageLogic.ts';
import { KyUIFishingRoomGunStageLogic } from '../../../src/game/room/KyUIFishingRoomGunStageLogic.ts';
import { KyUIFishingRoomTouchStageLogic } from '../../../src/game/room/KyUIFishingRoomTouchStageLogic.ts';
import { KyUIFishingRoomUnderGunEffStageLogic } from '../../../src/game/room/KyUIFishingRoomUnderGunEffStageLogic.ts';
import { KyUIRoomRootNode } from '../../../src/game/room/KyUIRoomRootNode.ts';
import {
  edge,
  fieldOrigin,
  group,
  layerFrame,
  type PictureOptions,
  picture,
  template,
} from '../../../src/game/widgets/frames/index.ts';

/** Adds the sprites of a room's background. Each room sets their pictures. */
function addGround(layer: SceneNode) {
  const view = layer.addComponent(KyUIFishingRoomBgView);
  layer.addComponent(KyUIFishingRoomBgLogic).view = view;
  const add = (parent: SceneNode, x: number, y: number, options?: PictureOptions) =>
    picture(parent, null, x, y, options);
  view.ground = group(layer);
  view.sprMainBG = add(view.ground, 0, 0, { kind: 'wide', blend: 'none' });
  view.sprMainBG1 = add(view.ground, 0, PERIOD, { kind: 'wide', blend: 'none' });
  view.middle = group(layer);
  view.middleLayer = add(view.middle, -210, 0);
  view.middleLayer1 = add(view.middle, 190, PERIOD);
  // two pairs of stones
  view.stoneNode = add(layer, -320, 420);
  view.stoneNode1 = add(layer, 480, 420);
  view.stoneNodeAnotherNode = add(layer, 80, -250);
  view.stoneNodeAnotherNode1 = add(layer, -720, -250);
  view.clouds = group(layer);
  view.sprMainCloud = add(view.clouds, 0, 0, { kind: 'wide' });
  view.sprMainCloud1 = add(view.clouds, 0, PERIOD, { kind: 'wide' });
}

export default template(KyUIRoomRootNode, (root) => {
  const screen = layerFrame(root, { isFluid: true });
  // the layers have to be added from the lowest to the highest
  const layer = (name: string) => {
    const node = edge(screen, 0, 0, name);
    node.isLayer = true;
    return node;
  };

  addGround(layer('fishing_bg_panel'));

  const targets = layer('fishing_fishStageView_panel').addComponent(KyUIFishingRoomFishStageLogic);
  targets.fishNodeRoot = fieldOrigin(targets.node);

  layer('fish_shot_panel');
  layer('fishing_roomTouchStage_panel').addComponent(KyUIFishingRoomTouchStageLogic);

  const effects = layer('fishing_under_ui_eff_panel').addComponent(KyUIFishingRoomUnderGunEffStageLogic);
  effects.rootDropNode = fieldOrigin(effects.node);

  const guns = layer('fish_gun_pnel').addComponent(KyUIFishingRoomGunStageLogic);
  guns.shotNodeRoot = fieldOrigin(guns.node);
  // the seats always have this distance from the middle, even if the screen is wider
  const right = KyAppDefine.designResolutionSize.width / 2;
  const [bottom, top] = [edge(guns.node, 0, -1), edge(guns.node, 0, 1)];
  guns.nodeLeftDown = group(bottom, -right);
  guns.nodeRightDown = group(bottom, right);
  guns.nodeRightTop = group(top, right);
  guns.nodeLeftTop = group(top, -right);
});
