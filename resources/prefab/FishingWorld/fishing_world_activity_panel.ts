import { Button, type SceneNode } from '../../../src/engine/index.ts';
import { DuDoreingWorldActivityLogic } from '../../../src/game/trade/DuDoreingWorldActivityLogic.ts';
import { pageFrame, picture, template, text } from '../../../src/game/widgets/frames/index.ts';

const BANNER = { width: 670, height: 300 };

function addComingSoon(page: SceneNode, y: number) {
  const place = picture(page, 'card-done', 0, y, BANNER).node;
  text(place, '敬请期待', 0, 0, { style: 'buttonOff', size: 46 });
  return place;
}

export default template(
  DuDoreingWorldActivityLogic,
  (panel) => {
    const { page } = pageFrame(panel, '精彩活动', { back: [panel, 'OnclickClose'] });
    const [first, second] = [0, 1].map((place) => -24 - BANNER.height / 2 - place * (BANNER.height + 20));
    panel.nodeUnOpen = addComingSoon(page, first);
    const banner = picture(page, 'card-special', 0, first, BANNER).node;
    panel.nodeRecharge = banner;
    const button = banner.addComponent(new Button());
    button.pressScale = 0.97;
    button.addClick(panel, 'OnClickRecharge');
    picture(banner, 'burst', -196, 0, { width: 290, height: 290 });
    picture(banner, 'large-gift', -196, 4);
    text(banner, '每日累充', 108, 40, { style: 'buttonGold', size: 64 });
    const time = picture(banner, 'glass', 108, -48, { width: 400, height: 52 }).node;
    panel.labelRecharge = text(time, '', 0, 0, { style: 'light', size: 25 });
    panel.nodeRechargeRedPoint = picture(banner, 'dot', BANNER.width / 2 - 12, BANNER.height / 2 - 12).node;
    addComingSoon(page, second);
  },
  { atlases: ['ZbImage/zaderuve_preferential'] },
);
