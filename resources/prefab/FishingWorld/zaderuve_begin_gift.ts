import { delay, forever, rotateBy, type SceneNode, scaleTo, sequence } from '../../../src/engine/index.ts';
import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { KyUIZaderuveWorldFirstGiftLogic } from '../../../src/game/hall/KyUIZaderuveWorldFirstGiftLogic.ts';
import {
  button,
  goldenRays,
  group,
  layerFrame,
  picture,
  prize,
  shade,
  template,
  text,
} from '../../../src/game/widgets/frames/index.ts';

const WINDOW = { width: 660, height: 600 };
const PAGE = { width: 616, height: 516 };
const SLOT = { width: 176, height: 216 };

function addSlot(parent: SceneNode, x: number) {
  const slot = picture(parent, 'card-chosen', x, 10, SLOT).node;
  const { icon, count } = prize(slot, { rays: true });
  icon.node.name = 'itemSpr';
  count.node.name = 'label';
  return slot;
}

function animate(rays: SceneNode, slots: SceneNode[], go: SceneNode) {
  rays.runAction(forever(rotateBy(40, 360)));
  for (const [place, slot] of slots.entries()) {
    slot.scale = 0;
    slot.runAction(sequence(delay(0.3 + 0.14 * place), scaleTo(0.16, 1.14), scaleTo(0.1, 1)));
  }
  go.runAction(forever(sequence(scaleTo(0.8, 1.04), scaleTo(0.8, 1))));
}

export default template(
  KyUIZaderuveWorldFirstGiftLogic,
  (panel) => {
    shade(layerFrame(panel));
    const middle = group(panel.node, 0, -20);
    panel.scaleToShowPopUINode = middle;
    const rays = goldenRays(middle, 0, 270, 1100);

    picture(middle, 'window', 0, 0, WINDOW);
    const page = picture(middle, 'page', 0, -10, PAGE).node;
    picture(middle, 'zaderuve_begin_gift_title', 0, 306, { width: 666, height: 209 });
    text(page, '欢迎加入飞行队，请收下这份补给！', 0, 156, 'body');
    panel.itemArr = [-196, 0, 196].map((x) => addSlot(page, x));
    const go = button(page, 'gold', 'medium', '收下并起飞', 0, -186, {
      width: 340,
      click: [panel, 'OnClickEvent'],
    });
    go.node.name = 'goBtn';

    if (KyAppDefine.bEffectOpen) animate(rays, panel.itemArr, go.node);
  },
  { atlases: ['EffectRes/FightPlane_Reward/common_reward_ani_atlas'] },
);
