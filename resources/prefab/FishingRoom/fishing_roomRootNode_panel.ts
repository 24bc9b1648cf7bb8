import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { field } from '../../../src/game/room/field.ts';
import { KyUIFishingRoomBgLogic } from '../../../src/game/room/KyUIFishingRoomBgLogic.ts';
import { KyUIFishingRoomFishStageLogic } from '../../../src/game/room/KyUIFishingRoomFishStageLogic.ts';
import { KyUIFishingRoomGunStageLogic } from '../../../src/game/room/KyUIFishingRoomGunStageLogic.ts';
import { KyUIFishingRoomTouchStageLogic } from '../../../src/game/room/KyUIFishingRoomTouchStageLogic.ts';
import { KyUIFishingRoomUnderGunEffStageLogic } from '../../../src/game/room/KyUIFishingRoomUnderGunEffStageLogic.ts';
import { KyUIRoomRootNode } from '../../../src/game/room/KyUIRoomRootNode.ts';
import { group, layerFrame, template } from '../../../src/game/widgets/frames/index.ts';

export default template(KyUIRoomRootNode, (root) => {
  const { width, height } = layerFrame(root);
  // from the lowest to the highest
  const layer = (name: string) => {
    const node = group(root.node, 0, 0, width, height, name);
    node.isLayer = true;
    return node;
  };

  layer('fishing_bg_panel').addComponent(KyUIFishingRoomBgLogic);

  const targets = layer('fishing_fishStageView_panel').addComponent(KyUIFishingRoomFishStageLogic);
  targets.fishNodeRoot = group(targets.node);
  field.placeOrigin(targets.fishNodeRoot);

  layer('fish_shot_panel');
  layer('fishing_roomTouchStage_panel').addComponent(KyUIFishingRoomTouchStageLogic);

  const effects = layer('fishing_under_ui_eff_panel').addComponent(KyUIFishingRoomUnderGunEffStageLogic);
  effects.rootDropNode = group(effects.node);
  field.placeOrigin(effects.rootDropNode);

  const guns = layer('fish_gun_pnel').addComponent(KyUIFishingRoomGunStageLogic);
  guns.shotNodeRoot = group(guns.node);
  field.placeOrigin(guns.shotNodeRoot);
  // the corners of the design: as far apart on every screen
  const [right, top] = [KyAppDefine.designResolutionSize.width / 2, height / 2];
  guns.nodeLeftDown = group(guns.node, -right, -top);
  guns.nodeRightDown = group(guns.node, right, -top);
  guns.nodeRightTop = group(guns.node, right, top);
  guns.nodeLeftTop = group(guns.node, -right, top);
});
