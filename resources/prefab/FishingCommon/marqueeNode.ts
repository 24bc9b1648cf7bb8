import { Mask } from '../../../src/engine/index.ts';
import { TMarqueeComponentLogic } from '../../../src/game/hall/TMarqueeComponentLogic.ts';
import {
  edge,
  group,
  layerFrame,
  notchShift,
  picture,
  richText,
  template,
} from '../../../src/game/widgets/frames/index.ts';

const HEIGHT = 40;
/** Distance between the ends of the strip and the moving text. */
const INSET = 14;
/** Distance from the top of the screen to the middle of the marquee. */
const MIDDLE_BELOW_TOP = 233;

export default template(TMarqueeComponentLogic, (panel) => {
  const top = edge(layerFrame(panel, { isFluid: true }), 0, 1);
  const strip = picture(top, 'glass', 0, 0 - MIDDLE_BELOW_TOP - notchShift(14), { height: HEIGHT }).node;
  const opening = group(strip, 0, 0, 0, HEIGHT);
  strip.on('box', () => {
    opening.width = strip.width - 2 * INSET;
  });
  panel.layerNode = strip;
  panel.maskNode = opening.addComponent(new Mask());
  panel.richLabel = richText(opening, '', 0, 0, { style: 'light', align: 'left' });
});
