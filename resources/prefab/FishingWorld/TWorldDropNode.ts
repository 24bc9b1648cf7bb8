import { TWorldDropItemLogic } from '../../../src/game/hall/TWorldDropItemLogic.ts';
import { group, layerFrame, template } from '../../../src/game/widgets/frames/index.ts';

export default template(TWorldDropItemLogic, (layer) => {
  const { width, height } = layerFrame(layer);
  layer.node.isLayer = true;
  layer.dropNode = group(layer.node, 0 - width / 2, 0 - height / 2);
});
