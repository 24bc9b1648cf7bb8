import { Button, Layout, type SceneNode, ScrollView } from '../../../src/engine/index.ts';
import { Fish } from '../../../src/game/core/Fish.ts';
import { TShopLogic } from '../../../src/game/trade/TShopLogic.ts';
import {
  coverAtFirst,
  group,
  pageFrame,
  picture,
  template,
  text,
} from '../../../src/game/widgets/frames/index.ts';

const BANNER = { width: 732, height: 236 };
const GAP = 12;

/** Adds a large banner for the pack with star maps and gold. The whole banner is a button. */
function addBanner(list: SceneNode, shop: TShopLogic) {
  const banner = picture(group(list, 0, 0, 750, BANNER.height + 8), 'card-special', 0, 0, BANNER).node;
  banner.name = 'gift648';
  const button = banner.addComponent(new Button());
  button.pressScale = 0.97;
  button.addClick(shop, 'onClick648GiftNode');
  picture(banner, 'light', -212, 0, { width: 228, height: 228 }).node.opacity = 110;
  picture(banner, 'shop_coin_6', -212, 4, { width: 270, height: 211 });
  picture(banner, 'shop_chaozhi', -317, 92);

  const addGood = (icon: string, y: number, size: number) => {
    picture(banner, icon, -24, y, { width: 58, height: 58 });
    return text(banner, '', 18, y, { style: 'winnings', size, align: 'left' });
  };
  shop.label648GoldNum = addGood('icon-coin', 66, 48);
  shop.label648MapNum = addGood('icon-starmap', 2, 40);
  const price = picture(banner, 'button-small-gold', 152, -66, { width: 330, height: 72 }).node;
  picture(price, 'icon-gem', -66, 3, { width: 46, height: 46 });
  shop.label648Cost = text(price, '', -30, 3, { style: 'caption', size: 34, align: 'left' });
}

function addGroup(list: SceneNode, icon: string, title: string) {
  const heading = group(list, 0, 0, 750, 60);
  const label = text(heading, title, 22, 0, { style: 'buttonSky', size: 40 });
  picture(heading, icon, label.node.x - label.node.width / 2 - 32, 0, { width: 50, height: 50 });
  const goods = group(list, 0, 0, 750, 0);
  goods.setAnchor(0.5, 1);
  return goods;
}

export default template(TShopLogic, (shop) => {
  const { page } = pageFrame(shop, '商城', {
    back: [shop, 'onClickHandler', 'close'],
    hasBar: true,
    bare: true,
  });
  shop.tScrollView = ScrollView.build(page.width, page.height);
  shop.tScrollView.node.y = 0 - page.height / 2;
  page.addChild(shop.tScrollView.node);
  const list = shop.tScrollView.content;
  list.addComponent(new Layout({ kind: 'column', gap: GAP, fits: true }));
  addBanner(list, shop);
  shop.coinGroupNode = addGroup(list, 'icon-coin', '金币');
  shop.diamonsGroupNode = addGroup(list, 'icon-gem', '钻石');
  text(group(list, 0, 0, 750, 64), '适度娱乐 理性消费', 0, 6, { style: 'lightMinor', size: 24 });
  // Ignores taps at first: in rooms, the shop can open by itself, and players could buy something by accident.
  coverAtFirst(shop.tScrollView.view, { opensByItself: !Fish.IsInFishingLobby() });
});
