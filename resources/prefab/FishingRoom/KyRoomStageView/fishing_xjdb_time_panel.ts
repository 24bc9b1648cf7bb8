import { KyUIRoomXJDBTimeLogic } from '../../../../src/game/room/KyUIRoomXJDBTimeLogic.ts';
import {
  edge,
  layerFrame,
  notchShift,
  picture,
  template,
  text,
} from '../../../../src/game/widgets/frames/index.ts';

export default template(
  KyUIRoomXJDBTimeLogic,
  (panel) => {
    const top = edge(layerFrame(panel, { isFluid: true }), 0, 1);
    const strip = picture(top, 'glass', 0, 0 - 58 - notchShift(8), { width: 232, height: 84 }).node;
    picture(strip, 'icon-starmap', -72, 0, { width: 60, height: 60 });
    text(strip, '夺宝倒计时', -34, 18, { style: 'lightMinor', size: 24, align: 'left' });
    // a style with digits of equal width, so that the time doesn't jitter
    panel.timeLabel = text(strip, '00:00', -34, -15, { style: 'lightMoney', size: 40, align: 'left' });
  },
  { immediate: true },
);
