import { Blocker, Layout, Pin, type SceneNode } from '../../../../src/engine/index.ts';
import { BankruptStrip } from '../../../../src/game/room/BankruptStrip.ts';
import { KyUIRoomDownUILogic } from '../../../../src/game/room/KyUIRoomDownUILogic.ts';
import {
  button,
  discAt,
  edge,
  group,
  iconButton,
  layerFrame,
  picture,
  pictureButton,
  richText,
  shrinking,
  template,
  text,
} from '../../../../src/game/widgets/frames/index.ts';

type Panel = KyUIRoomDownUILogic;

/** Left end of the bar, relative to the center of the screen. */
const LEFT = -375;
/** Distance of the gold and ticket icons from the lower edge of the screen. Coins and tickets fly to these icons. */
const ICON_Y = 31;
const [GOLD_X, TICKET_X] = [47, 565];
const BAR_HEIGHT = 64;
const PLATE = { width: 276, height: 92 };
const PLATE_TOP = 80;

/** Adds an icon with a number to its right. */
function purse(bar: SceneNode, icon: string, x: number, width: number) {
  const node = group(bar, LEFT + x, ICON_Y);
  picture(node, 'well', 0, 0, { width, height: 44, anchor: [24 / width, 0.5] });
  picture(node, icon, 0, 0, { width: 50, height: 50 });
  return shrinking(text(node, '', (width + 4) / 2, 0, 'number'), width - 70);
}

function addBet(panel: Panel, bar: SceneNode) {
  const plate = picture(bar, 'plate', 0, PLATE_TOP - PLATE.height / 2, PLATE).node;
  const well = picture(plate, 'well', -38, 0, { width: 168, height: 54 }).node;
  picture(well, 'icon-coin', -58, 0, { width: 38, height: 38 });
  panel.gunBetLabel = shrinking(text(well, '', 22, 1, { style: 'winnings', size: 36 }), 100);
  const opener = iconButton(plate, 'gold', 'icon-up', 92, 1, {
    width: 66,
    click: [panel, 'OnShowBetChangeUI'],
  });
  opener.isToggle = true;
  // the button is as large as the plate, so that the whole plate reacts to taps
  opener.node.setAnchor(0.5 + 92 / PLATE.width, 0.5);
  opener.node.setSize(PLATE.width, PLATE.height);
  panel.btnDiscGunBetValue = opener;
}

/** Adds the list of bets, which opens above the current bet. The highest bet is at the bottom. */
function addChoice(panel: Panel, bar: SceneNode) {
  panel.changeBetNode = group(bar, 0, PLATE_TOP);
  const ground = picture(panel.changeBetNode, 'glass', 0, 0, { width: 232, anchor: [0.5, 0] }).node;
  ground.addComponent(new Blocker());
  panel.betLayoutBg = group(panel.changeBetNode, 0, 0, 216);
  panel.betLayoutBg.setAnchor(0.5, 0);
  panel.betLayoutBg.addComponent(new Layout({ kind: 'column', fits: true }));
  panel.betTitleNode = pictureButton(panel.changeBetNode, 'tag', 0, 0, {
    size: [232, 60],
    click: [panel, 'OnShowBetChangeUI'],
  }).node;
  text(panel.betTitleNode, '选择炮倍', -14, 1, { style: 'light', size: 26 });
  picture(panel.betTitleNode, 'icon-down', 90, 0, { width: 32, height: 32 });
  panel.betLayoutBg.on('box', () => {
    ground.height = panel.betLayoutBg.height + 44;
    panel.betTitleNode.y = panel.betLayoutBg.height + 40;
  });
}

function addStrip(panel: Panel, bar: SceneNode) {
  const strip = picture(bar, 'toast', 0, 130, { width: 372, height: 84 }).node;
  panel.bankruptStrip = strip.addComponent(new BankruptStrip());
  const lights = (icon: string) =>
    [0, 1, 2].map(() => picture(strip, icon, 0, 0, { width: 44, height: 44 }).node);
  panel.bankruptStrip.bankruptEffArrL = lights('icon-left');
  panel.bankruptStrip.bankruptEffArrR = lights('icon-right');
  button(strip, 'gold', 'small', '救济金', 0, 0, { width: 148, click: [panel, 'OnClickRelief'] });
  panel.bankruptStrip.hide();
}

function addHint(panel: Panel, bar: SceneNode) {
  const hint = picture(bar, 'toast', 138, 122, { width: 270, height: 88 }).node;
  panel.getRewardText = richText(hint, '', 0, 0, { style: 'light', size: 22, lineHeight: 32 });
  panel.nodeZadEruveTips = hint;
}

export default template(KyUIRoomDownUILogic, (panel) => {
  const screen = layerFrame(panel, { isFluid: true });
  panel.moveNode = edge(edge(screen, 0, -1), 0, 0);
  const bar = panel.moveNode;
  const dock = picture(bar, 'dock', 0, BAR_HEIGHT / 2, { height: BAR_HEIGHT }).node;
  dock.addComponent(new Pin({ left: 0, right: 0 }));
  dock.addComponent(new Blocker());
  panel.playerMoneyLabel = purse(bar, 'icon-coin', GOLD_X, 206);
  panel.playerLotteryLabel = purse(bar, 'icon-ticket', TICKET_X, 192);
  addChoice(panel, bar);
  addBet(panel, bar);
  addStrip(panel, bar);
  addHint(panel, bar);

  panel.sideNode = group(edge(screen, -1, -1));
  const fire = pictureButton(panel.sideNode, 'zaderuve_room_ui_changeBet_closeAuto_normal', ...discAt(0), {
    click: [panel, 'OnClickChangeAutoShotFlag'],
  });
  text(fire.node, '自动开火', 0, -76, { style: 'caption', size: 25 });
  panel.btnAddGunBetValue = fire;
});
