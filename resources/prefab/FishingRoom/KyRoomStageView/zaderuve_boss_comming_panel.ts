import { Drawing } from '../../../../src/engine/index.ts';
import { KyUIBossComming, PERIOD } from '../../../../src/game/room/KyUIBossComming.ts';
import { group, layerFrame, picture, template } from '../../../../src/game/widgets/frames/index.ts';

const NIGHT = 0x2a0618;
const BAND = 440;
const STRIP = { width: 1060, height: 60 };

export default template(
  KyUIBossComming,
  (panel) => {
    const { width } = layerFrame(panel);
    const stage = group(panel.node, 0, 120);
    panel.stage = stage;
    panel.layerBg = group(stage, 0, 0, width, BAND);
    panel.layerBg.addComponent(new Drawing()).rectangle(panel.layerBg.box, NIGHT);
    panel.layerBg.opacity = 110;
    panel.scrollBg = picture(stage, 'alarm-ring').node;
    panel.scrollBg1 = picture(stage, 'alarm-ring').node;
    const strip = (x: number, y: number) => picture(stage, 'alarm-strip', x, y, STRIP).node;
    const edge = (BAND + STRIP.height) / 2;
    panel.moveSprT1 = strip(0, edge);
    panel.moveSprT2 = strip(PERIOD, edge);
    panel.moveSprB1 = strip(0, -edge);
    panel.moveSprB2 = strip(-PERIOD, -edge);
    panel.moveSpeed = 4;
    panel.warnning = picture(stage, 'alarm-sign', 0, 96).node;
    panel.title = picture(stage, 'alarm-title', 0, -92).node;
  },
  { immediate: true },
);
