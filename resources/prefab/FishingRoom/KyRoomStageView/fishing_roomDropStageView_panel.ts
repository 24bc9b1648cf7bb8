import { field } from '../../../../src/game/room/field.ts';
import { KyUIFishingRoomDropStageLogic } from '../../../../src/game/room/KyUIFishingRoomDropStageLogic.ts';
import { group, layerFrame, template } from '../../../../src/game/widgets/frames/index.ts';

export default template(
  KyUIFishingRoomDropStageLogic,
  (layer) => {
    layerFrame(layer).isLayer = true;
    layer.rootDropNode = group(layer.node);
    field.placeOrigin(layer.rootDropNode);
  },
  { immediate: true },
);
