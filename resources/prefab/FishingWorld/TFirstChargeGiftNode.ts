import { forever, rotateBy, SceneNode } from '../../../src/engine/index.ts';
import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { TFirstChargeGiftLogic } from '../../../src/game/trade/TFirstChargeGiftLogic.ts';
import {
  button,
  coverAtFirst,
  group,
  picture,
  prize,
  richText,
  shrinking,
  template,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';
import { KyUIOneRewardNodeLogic } from '../../../src/game/widgets/KyUIOneRewardNodeLogic.ts';

const SLOT = { width: 184, height: 226 };

function makeSlot() {
  const slot = new SceneNode('prize').addComponent(KyUIOneRewardNodeLogic);
  slot.node.setSize(SLOT.width, SLOT.height);
  const card = picture(slot.node, 'card-chosen', 0, 0, SLOT).node;
  const { icon, count, rays } = prize(card, { rays: true });
  if (KyAppDefine.bEffectOpen) rays?.runAction(forever(rotateBy(24, 360)));
  slot.itemSpr = icon;
  slot.itemNum = count;
  return slot;
}

export default template(TFirstChargeGiftLogic, (panel) => {
  const { page, foot } = windowFrame(panel, '首充礼包', 640, {
    close: [panel, 'onClickHandler'],
    wings: true,
    dark: true,
  });
  panel.prizeNode = group(page, 0, -150);
  panel.makeSlot = makeSlot;
  const line = { style: 'light', size: 30 } as const;
  richText(page, '<b>直升<color=#fdcf00>贵族1</color>，尊享贵族特权</b>', 0, -306, line);
  panel.chargetLabel2 = shrinking(richText(page, '', 0, -356, { ...line, size: 27 }), 600);
  const charge = button(foot, 'gold', 'medium', '', 0, 78, { width: 460, click: [panel, 'onClickHandler'] });
  panel.chargeBtnLabel = charge.caption;
  // ignores taps on the lower buttons until players have noticed the window
  coverAtFirst(foot, { opensByItself: true });
});
