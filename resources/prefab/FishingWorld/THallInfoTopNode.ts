import { Pin, type SceneNode } from '../../../src/engine/index.ts';
import { THallInfoTopNodeLogic } from '../../../src/game/hall/THallInfoTopNodeLogic.ts';
import {
  besideMenu,
  edge,
  group,
  layerFrame,
  picture,
  shrinking,
  template,
  text,
  topBarEnd,
} from '../../../src/game/widgets/frames/index.ts';

const PURSE_DISTANCE = 242;
const WELL = { width: 208, height: 44 };
const ICON_Y = 38;

/** Adds an icon with a number to its right. */
function purse(bar: SceneNode, place: number, icon: string) {
  const node = group(bar, (place - 1) * PURSE_DISTANCE - 92, ICON_Y);
  picture(node, 'well', 92, 0, WELL);
  const sprite = picture(node, icon, 0, 0, { width: 54, height: 54 });
  const label = shrinking(text(node, '', 106, 0, 'number'), WELL.width - 52);
  return { node, sprite, label };
}

export default template(THallInfoTopNodeLogic, (bar) => {
  const top = edge(layerFrame(bar, { isFluid: true }), 0, 1);
  const end = topBarEnd(true);
  bar.bgNode = picture(top, 'zaderuve_lobby_hall_topBg', 0, 0 - end, { anchor: [0.5, 0] }).node;
  // makes the bar higher on phones with a deep notch
  bar.bgNode.height = Math.max(bar.bgNode.height, end);
  bar.bgNode.addComponent(new Pin({ left: 0, right: 0 }));
  const purses = group(bar.bgNode);
  purses.scale = besideMenu();
  purses.x = (purses.scale - 1) * 375;
  const gold = purse(purses, 0, 'icon-coin');
  bar.coinNode = gold.node;
  bar.coinlabel = gold.label;
  const diamonds = purse(purses, 1, 'icon-gem');
  bar.diamondNode = diamonds.node;
  bar.diamondlabel = diamonds.label;
  const third = purse(purses, 2, 'zaderuve_common_ticketIcon');
  bar.lotteryNode = third.node;
  bar.ticketlabel = third.label;
  bar.ticketSpr = third.sprite;
});
