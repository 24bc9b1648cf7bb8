import { Blocker, Button, Cover, Mask } from '../../../src/engine/index.ts';
import { TCallFeeLotteryGuideLogic } from '../../../src/game/room/TCallFeeLotteryGuideLogic.ts';
import {
  appear,
  blocker,
  button,
  group,
  layerFrame,
  picture,
  richText,
  template,
} from '../../../src/game/widgets/frames/index.ts';

const NIGHT = 0x0a143e;
const DIM = 168;
const SPOT = 300;
const BUBBLE = { width: 610, height: 164 };
const TEXT_X = 62;

export default template(
  TCallFeeLotteryGuideLogic,
  (panel) => {
    const { width, height } = layerFrame(panel);
    blocker(panel.node);
    appear(panel.node);
    panel.guideMask = group(panel.node, 0, 0, SPOT, SPOT, 'guideMask');
    panel.guideMask.addComponent(new Mask(true, true));
    panel.bgSprite = group(panel.guideMask, 0, 0, 2 * width, 2 * height, 'bgSprite');
    panel.bgSprite.addComponent(new Cover(NIGHT));
    panel.bgSprite.opacity = DIM;

    panel.nodeCircle = group(panel.node, 0, 0, SPOT, SPOT, 'nodeCircle');
    panel.nodeCircle.addComponent(new Button()).addClick(panel, 'onGuideClickHandler');
    panel.waiCircle = picture(panel.nodeCircle, 'guide-ring-outer').node;
    panel.neiCircle = picture(panel.nodeCircle, 'guide-ring-inner').node;
    panel.arrow = picture(panel.nodeCircle, 'guide-arrow', 0, 0, { anchor: [1, 0] }).node;
    panel.arrow.scale = 2;

    panel.nodeZadEruveBg = picture(panel.node, 'card', 0, 0, BUBBLE).node;
    panel.nodeZadEruveBg.addComponent(new Blocker());
    panel.scaleToShowPopUINode = panel.nodeZadEruveBg;
    // makes the whole panel fade out when it closes, not only its dark layer
    panel.shade = panel.node;
    const pilot = picture(panel.nodeZadEruveBg, 'zaderuve_room_self_zaderuve_0_C', -232, 14, {
      width: 150,
      height: 150,
    });
    pilot.node.angle = 14;
    panel.getRewardText = richText(panel.nodeZadEruveBg, '', TEXT_X, 22, {
      style: 'body',
      size: 25,
      lineHeight: 37,
      maxWidth: 440,
      wrap: true,
    });
    panel.tipsRichText = richText(panel.nodeZadEruveBg, '1元奖励金=1元话费', TEXT_X, -48, {
      style: 'minor',
      size: 22,
    });

    panel.nodeSkip = button(panel.node, 'sky', 'small', '跳过引导>>', width / 2 - 130, 150 - height / 2, {
      width: 220,
      click: [panel, 'OnClickSkipGuide'],
    }).node;
  },
  { immediate: true },
);
