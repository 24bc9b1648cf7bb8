import { TWorldDropItemLogic } from '../../../src/game/hall/TWorldDropItemLogic.ts';
import { edge, layerFrame, template } from '../../../src/game/widgets/frames/index.ts';

export default template(TWorldDropItemLogic, (layer) => {
  const screen = layerFrame(layer, { isFluid: true });
  layer.node.isLayer = true;
  layer.dropNode = edge(screen, -1, -1);
});
