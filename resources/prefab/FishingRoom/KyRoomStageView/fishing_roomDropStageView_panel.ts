import { KyUIFishingRoomDropStageLogic } from '../../../../src/game/room/KyUIFishingRoomDropStageLogic.ts';
import { fieldOrigin, layerFrame, template } from '../../../../src/game/widgets/frames/index.ts';

export default template(
  KyUIFishingRoomDropStageLogic,
  (layer) => {
    layerFrame(layer, { isFluid: true }).isLayer = true;
    layer.rootDropNode = fieldOrigin(layer.node);
  },
  { immediate: true },
);
