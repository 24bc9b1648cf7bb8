import { addPicture } from '../../../src/app/launchPicture.ts';
import {
  Button,
  forever,
  Layout,
  Pin,
  type SceneNode,
  scaleTo,
  sequence,
} from '../../../src/engine/index.ts';
import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { THallStarLogic } from '../../../src/game/community/THallStarLogic.ts';
import { DuDoreingWorldMainPanelLogic } from '../../../src/game/hall/DuDoreingWorldMainPanelLogic.ts';
import { HallRedPoints } from '../../../src/game/hall/HallRedPoints.ts';
import {
  blocker,
  edge,
  group,
  iconButton,
  layerFrame,
  menuButton,
  notchShift,
  picture,
  richText,
  row,
  startButton,
  template,
  text,
} from '../../../src/game/widgets/frames/index.ts';
import { PlayerPicture } from '../../../src/game/widgets/PlayerPicture.ts';
import chargeIcon from '../../EffectRes/FightPlane/UI/FightPlane_ChargeIcon/FightPlane_ChargeIcon.ts';
import starSwirl from '../AnimationNode/lobby_star_room_enter_eff.ts';

type Panel = DuDoreingWorldMainPanelLogic;

/** Distance from the upper edge of the screen to `playerInfoNode`, on phones without a notch. */
const CARD_BELOW_TOP = 180;

/** Adds the plane, with a flickering flame below each engine. */
function addPlane(parent: SceneNode) {
  addPicture(parent, 'launch/plane', 0);
  if (!KyAppDefine.bEffectOpen) return;
  for (const [side, seconds] of [
    [-1, 0.07],
    [1, 0.09],
  ]) {
    const flame = picture(parent, 'halo', side * 40, -196, {
      width: 62,
      height: 190,
      anchor: [0.5, 0.7],
    }).node;
    flame.color = 0x7fe0ff;
    const burn = [1.15, 0.9, 1.05, 0.8, 1].map((length) => scaleTo(seconds, 1, length));
    flame.runAction(forever(sequence(...burn)));
  }
}

function addCard(panel: Panel, parent: SceneNode) {
  const card = group(parent, -183, 36, 344, 104, 'playerInfoButton');
  const button = card.addComponent(new Button());
  button.pressScale = 0.96;
  button.addClick(panel, 'onClickPlayerInfo');
  picture(card, 'plate', 22, 0, { width: 300, height: 92 });
  const portrait = picture(card, 'zaderuve_common_default_avatar', -120, 0, { width: 84, height: 84 });
  panel.picture = card.addComponent(new PlayerPicture(portrait));
  picture(card, 'porthole-gold', -120, 0);

  panel.nickName = richText(card, '', -50, 21, { style: 'light', size: 26, align: 'left', maxWidth: 208 });
  const badge = picture(card, 'vip', 6, -20, { width: 116, height: 40 }).node;
  const level = row(badge, 13, 0, 4);
  text(level, 'VIP', 0, 0, { style: 'light', size: 20, weight: 800 });
  panel.vipLabel = text(level, '', 0, 0, { style: 'light', size: 20, weight: 800 });
  panel.vipSprite = picture(card, null, 104, -20, { width: 64, height: 53 });

  panel.btnAuthor = menuButton(parent, 'icon-grant', '授权有礼', 90, 32, {
    click: [panel, 'onClickAuthorBtn'],
  }).node;
}

function addTopMenu(panel: Panel, parent: SceneNode) {
  const mail = menuButton(parent, 'icon-mail', '邮件', 213, 32, { click: [panel, 'OnClickMail'] });
  panel.redPoints.mailBtnRedPoint = mail.redPoint;
  const more = menuButton(parent, 'icon-more', '更多', 312, 32, { click: [panel, 'onMoreClickHandler'] });
  panel.redPoints.moreMenuRedPoint = more.redPoint;
}

/** Adds the column of buttons at the left edge of the hall. Hidden buttons leave no gap. */
function addColumn(panel: Panel, parent: SceneNode) {
  const column = group(parent, -313, -84, 108, 0, 'btnLayout');
  column.setAnchor(0.5, 1);
  column.addComponent(new Layout({ kind: 'column', gap: 10, fits: true }));

  const charge = menuButton(column, null, '首充', 0, 0, { click: [panel, 'onClickGift', 'first'] });
  charge.icon.node.addChild(chargeIcon.build());
  panel.firstChargeBtn = charge.node;
  const bargain = menuButton(column, 'icon-bargain', '特惠礼包', 0, 0, { click: [panel, 'onClickGift'] });
  panel.specialChargeBtn = bargain.node;
  panel.specialChargeBtn.active = false;
  const activity = menuButton(column, 'icon-event', '精彩活动', 0, 0, { click: [panel, 'onClickActivity'] });
  panel.btnActivity = activity.node;
  panel.redPoints.nodeActivityRedPoint = activity.redPoint;
  const rank = menuButton(column, 'icon-rank', '排行', 0, 0, { click: [panel, 'onClickRankActivity'] });
  panel.btnRank = rank.node;
  const invite = menuButton(column, 'icon-invite', '邀请有礼', 0, 0, { click: [panel, 'onClickInviteBtn'] });
  panel.btnInvite = invite.node;
  panel.redPoints.inviteRedPoint = invite.redPoint;
  const mission = menuButton(column, 'icon-task', '任务', 0, 0, { click: [panel, 'OnClickMission'] });
  panel.btnMission = mission.node;
  panel.redPoints.missionRedPoint = mission.redPoint;
}

function addStarEntry(panel: Panel, parent: SceneNode) {
  panel.starEnterRoomNode = group(parent, 304, -164, 0, 0, 'starEnterRoomNode');
  panel.starRoomEnterBtnBgNode = picture(panel.starEnterRoomNode, 'star-nebula', 0, 14).node;
  group(panel.starEnterRoomNode, 0, 14).addChild(starSwirl.build());
  menuButton(panel.starEnterRoomNode, 'icon-starmap', '星图夺宝', 0, 0, {
    size: 88,
    click: [panel, 'HandleClickEnterStarRoom'],
  });
}

const STRIP = { width: 112, height: 386 };

/** Adds the strip of star players at the right edge of the screen. Players tap its arrow to slide it in and out. */
function addStarPlayers(panel: Panel, parent: SceneNode) {
  const { starNode } = Object.assign(panel, { starNode: group(parent, 500, 18, 0, 0, 'starNode') });
  panel.starPlate = group(starNode, 0, 0, 0, 0, 'bgSprite');
  const plate = picture(panel.starPlate, 'plate', 75, 0, STRIP).node;
  const stars = plate.addComponent(THallStarLogic);
  const board = plate.addComponent(new Button());
  board.pressScale = 0.97;
  board.addClick(stars, 'onClickHandler');
  const tag = picture(plate, 'tag', 0, 144, { width: 96, height: 74 }).node;
  text(tag, '明星\n玩家', 0, 0, { style: 'title', size: 32, lineHeight: 31, letterGap: 0 });
  const places = ['pilot-fox', 'pilot-panda', 'pilot-rabbit', 'pilot-bear'].map((pilot, i) => {
    const place = group(plate, 0, 67 - i * 71);
    place.scale = 0.68;
    const face = picture(place, pilot);
    return { picture: place.addComponent(new PlayerPicture(face)), ring: picture(place, 'starPicBlue') };
  });
  stars.pictures = places.map((place) => place.picture);
  // keeps only the visible portraits in memory
  for (const picture of stars.pictures) picture.keepsAll = false;
  stars.picFrameSprArr = places.map(({ ring }) => ring);
  panel.starArrowNode = iconButton(starNode, 'sky', 'icon-right', 0, 0, {
    width: 60,
    click: [panel, 'onStarClickHandler'],
  }).node;
}

const DOCK_HEIGHT = 140;
const RIM_WIDTH = 250;

function addDock(panel: Panel, parent: SceneNode) {
  const shelf = picture(parent, 'shelf', 0, DOCK_HEIGHT / 2, { height: DOCK_HEIGHT }).node;
  shelf.addComponent(new Pin({ left: 0, right: 0 }));
  // five pieces of cloud are enough for the widest screen
  for (const place of [-2, -1, 0, 1, 2]) picture(parent, 'cloud-rim', place * RIM_WIDTH, 148);

  const menu = group(parent, 0, 77);
  const click = <Kind extends string>(kind: Kind) => [panel, 'onClickBottomHandler', kind] as const;
  menuButton(menu, 'icon-shop', '商城', 0, 0, { click: click('shop') });
  menuButton(menu, 'icon-exchange', '兑换', 0, 0, { click: click('exchange') });
  menuButton(menu, 'icon-store', '仓库', 0, 0, { click: click('bag') });
  const vip = menuButton(menu, 'icon-crown', '贵族特权', 0, 0, { click: [panel, 'onClickVip'] });
  panel.vipBtnNode = vip.node;
  const relief = menuButton(menu, 'icon-relief', '救济金', 0, 0, { click: [panel, 'OnClickGetRelife'] });
  panel.redPoints.relifeBtnRedPoint = relief.redPoint;
  const service = menuButton(menu, 'icon-headset', '客服', 0, 0, { click: [panel, 'onSettingClickHandler'] });
  panel.serviceBtn = service.node;
  panel.dockButtons = menu.children;
}

/** Size and position of the menu, which opens below the marquee. */
const MORE = { width: 190, row: 86, middle: -72 };

function addMoreMenu(panel: Panel, line: number) {
  panel.moreNode = edge(panel.node, 0, 0, 'moreNode');
  panel.moreNode.active = false;
  blocker(panel.moreNode).addComponent(new Button()).addClick(panel, 'CloseMoreMenu');
  panel.moreMenu = group(edge(panel.moreNode, 0, 1), 262, line - 150);

  const row = (place: number, icon: string, caption: string) => {
    const node = group(panel.moreMenu, 0, MORE.middle + (1 - place) * MORE.row, MORE.width, MORE.row);
    const face = picture(node, icon, -46, 0, { width: 64, height: 64 }).node;
    text(node, caption, -2, 0, { align: 'left' });
    const button = node.addComponent(new Button());
    button.pressScale = 0.95;
    return { button, face };
  };
  picture(panel.moreMenu, 'card', 0, MORE.middle, { width: MORE.width, height: 3 * MORE.row + 22 });
  const sign = row(0, 'icon-calendar', '签到');
  sign.button.addClick(panel, 'ClickOpenDailySign');
  panel.redPoints.dailySignRedPoint = picture(sign.face, 'dot', 26, 26).node;
  row(1, 'icon-horn', '公告').button.addClick(panel, 'onClickNotice');
  row(2, 'icon-gear', '设置').button.addClick(panel, 'onSettingClickHandler', 'setting');
}

export default template(DuDoreingWorldMainPanelLogic, (panel) => {
  const screen = layerFrame(panel, { isFluid: true });
  panel.redPoints = panel.node.addComponent(HallRedPoints);
  const line = 0 - CARD_BELOW_TOP - notchShift(10);
  panel.selfZaderuveNode = group(group(panel.node, 0, 82));
  addPlane(panel.selfZaderuveNode);

  panel.playerInfoNode = group(edge(screen, 0, 1), 0, line, 0, 0, 'playerInfoNode');
  addCard(panel, panel.playerInfoNode);
  addTopMenu(panel, panel.playerInfoNode);
  addColumn(panel, panel.playerInfoNode);
  addStarEntry(panel, panel.playerInfoNode);

  panel.quickBegainBtn = group(panel.node);
  const start = group(panel.quickBegainBtn);
  // on tall screens, the start button is further below the plane
  const placeStart = () => {
    start.y = -292 - 0.3 * (screen.height - KyAppDefine.designResolutionSize.height);
  };
  screen.on('box', placeStart);
  placeStart();
  panel.startGameLightArr = [0, 1].map(
    () => picture(start, 'start-light', 0, 0, { width: 464, height: 172 }).node,
  );
  startButton(start, 0, [panel, 'OnClickEnterRoom']);
  addStarPlayers(panel, panel.quickBegainBtn);

  panel.menuBottomNode = edge(screen, 0, -1);
  addDock(panel, panel.menuBottomNode);
  addMoreMenu(panel, line);
});
