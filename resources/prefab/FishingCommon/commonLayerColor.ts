import { KyUILogic } from '../../../src/framework/panels/KyUILogic.ts';
import { layerFrame, shade, template } from '../../../src/game/widgets/frames/index.ts';

/** A dark layer over the whole screen. */
export default template(KyUILogic, (layer) => {
  shade(layerFrame(layer));
});
