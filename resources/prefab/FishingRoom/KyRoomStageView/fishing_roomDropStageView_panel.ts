import { field } from '../../../../src/game/core/field.ts';
import { KyUIFishingRoomDropStageLogic } from '../../../../src/game/room/KyUIFishingRoomDropStageLogic.ts';
import { layerFrame, template } from '../../../../src/game/widgets/frames/index.ts';

export default template(
  KyUIFishingRoomDropStageLogic,
  (layer) => {
    layerFrame(layer, { isFluid: true }).isLayer = true;
    layer.rootDropNode = field.addOrigin(layer.node);
  },
  { immediate: true },
);
