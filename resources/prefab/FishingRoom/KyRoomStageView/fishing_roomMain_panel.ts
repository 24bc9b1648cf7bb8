import type { SceneNode, Template } from '../../../../src/engine/index.ts';
import { DuDoreingRoomMainLogic } from '../../../../src/game/room/DuDoreingRoomMainLogic.ts';
import { KyUIFishingMenuNode } from '../../../../src/game/room/KyUIFishingMenuNode.ts';
import { KyUIFishingRoomMainView } from '../../../../src/game/room/KyUIFishingRoomMainView.ts';
import { RoomRankBanner } from '../../../../src/game/room/RoomRankBanner.ts';
import { RoomSkills } from '../../../../src/game/room/RoomSkills.ts';
import { SkillButton } from '../../../../src/game/room/SkillButton.ts';
import { TelephoneBillNodeLogic } from '../../../../src/game/room/TelephoneBillNodeLogic.ts';
import {
  type Click,
  discAt,
  discButton,
  edge,
  group,
  iconButton,
  layerFrame,
  menuButton,
  notchShift,
  picture,
  shrinking,
  template,
  text,
} from '../../../../src/game/widgets/frames/index.ts';
import rankBanner from '../KyRoomSubPanel/nodeRoomRank.ts';
import phoneBill from '../KyRoomSubPanel/phoneBillNode.ts';
import cannon from '../KyRoomSubPanel/TCannonUnLockInfoNode.ts';

/** Adds a node at a corner of the screen. The node can slide out of the screen. */
const corner = (screen: SceneNode, right: -1 | 1, up: -1 | 1) => group(edge(screen, right, up));

/** Height of each button in the menu. With taller buttons, the menu would cover the round buttons below it. */
const ROW_HEIGHT = 86;
const MENU = { width: 112, top: 16, head: 92 };
/** Width of the menu's left end. It is always outside of the screen, so that its round corners aren't visible. */
const HIDDEN_WIDTH = 28;

const entries = [
  ['btnExchange', 'icon-exchange', '兑换', 'OnClickExchange'],
  ['btnMission', 'icon-task', '任务', 'OnClickMission'],
  ['btnFishBook', 'icon-book', '图鉴', 'OnClickShowFishBook'],
  ['btnSetting', 'icon-gear', '设置', 'OnClickSetting'],
  ['btnExit', 'icon-exit', '离开', 'OnClickLeaveRoom'],
] as const;

/** A menu that slides out from behind its button at the left edge. */
function addMenu(parent: SceneNode): KyUIFishingMenuNode {
  const node = group(parent, 0, 0 - MENU.top - notchShift(8), 0, 0, 'topMenuNode');
  const menu = node.addComponent(KyUIFishingMenuNode);
  const height = MENU.head + entries.length * ROW_HEIGHT + 6;
  const pane = { width: MENU.width + HIDDEN_WIDTH, height, anchor: [0, 0.5] } as const;
  menu.menuBgLayout = picture(node, 'glass', 0 - HIDDEN_WIDTH, 0 - height / 2, pane).node;
  // adds two more layers, because a single layer of "glass" is too transparent to hide the texts behind the menu
  picture(menu.menuBgLayout, 'glass', 0, 0, pane);
  picture(menu.menuBgLayout, 'glass', 0, 0, pane);
  const middle = HIDDEN_WIDTH + MENU.width / 2;
  for (const [i, [name, icon, caption, method]] of entries.entries()) {
    const y = height / 2 - MENU.head - (i + 0.5) * ROW_HEIGHT;
    const entry = menuButton(menu.menuBgLayout, icon, caption, middle, y, {
      size: 54,
      click: [menu, method],
    });
    entry.node.name = name;
  }
  const show = iconButton(node, 'sky', 'icon-up', MENU.width / 2, 0 - MENU.head / 2, {
    width: 72,
    click: [menu, 'OnClickShowMenu'],
  });
  show.node.name = 'showBtn';
  show.isToggle = true;
  menu.arrow = show.label as SceneNode;
  return menu;
}

function addSkill<Method extends string>(
  parent: SceneNode,
  kind: 'rage' | 'storm',
  caption: string,
  place: number,
  click: Click<Method>,
): SkillButton {
  const { button, icon } = discButton(parent, kind, `icon-${kind}`, caption, ...discAt(place), { click });
  const skill = button.node.addComponent(new SkillButton());
  skill.button = button;
  skill.icon = icon;
  skill.cooldown = picture(button.node, 'skill-cooldown', 0, 0, { kind: 'around' });
  skill.cooldown.node.active = false;
  skill.badge = picture(button.node, 'count', 44, 37, { width: 62, height: 36 }).node;
  skill.diamond = picture(skill.badge, 'icon-gem', -14, 1, { width: 28, height: 28 }).node;
  skill.countLabel = shrinking(text(skill.badge, '', 0, 1, { style: 'light', size: 22 }), 46);
  return skill;
}

export default template(DuDoreingRoomMainLogic, (panel) => {
  const screen = layerFrame(panel, { isFluid: true });
  const view = screen.addComponent(KyUIFishingRoomMainView);
  panel.view = view;
  view.animationNodeLeftDown = corner(screen, -1, -1);
  view.animationNodeRightDown = corner(screen, 1, -1);
  view.animationNodeRightTop = corner(screen, 1, 1);
  view.animationNodeLeftTop = corner(screen, -1, 1);
  view.menuBgNode = addMenu(view.animationNodeLeftTop);

  const left = view.animationNodeLeftDown;
  const skills = left.addComponent(new RoomSkills());
  view.skills = skills;
  skills.rage = addSkill(left, 'rage', '狂暴', 2, [skills, 'onClickSpeedUpSkill']);
  skills.storm = addSkill(left, 'storm', '电磁风暴', 3, [skills, 'onClickUseFrozenSkill']);
  view.daoDanSkillBtnNode = discButton(left, 'missile', 'icon-missile', '导弹', ...discAt(1), {
    click: [view, 'HandleClickShowBulletSkillPanel'],
  }).button.node;

  const right = view.animationNodeRightDown;
  view.shopBtnNode = menuButton(right, 'icon-shop', '商城', -68, 200, {
    click: [view, 'HandleClickOpenShop'],
  }).node;
  view.giftBtnNode = menuButton(right, 'icon-bargain', '特惠礼包', -68, 316, {
    click: [view, 'HandleClickPreferentialGift'],
  }).node;
  const place = (template: Template, name: string, x: number, y: number) => {
    const node = right.addChild(template.build());
    node.name = name;
    node.setPosition(x, y);
    return node;
  };
  place(cannon, 'TCannonUnLockInfoNode', -380, 500);
  const strip = place(phoneBill, 'phoneBillNode', 540, 838);
  const bill = strip.getComponent(TelephoneBillNodeLogic) as TelephoneBillNodeLogic;
  view.billBtnNode = discButton(right, 'draw', 'icon-phone', '抽话费', -68, 690, {
    click: [bill, 'onShowCallFellLottery'],
  }).button.node;
  const rank = place(rankBanner, 'nodeRoomRank', 95, 1005);
  view.roomRank = rank.getComponent(RoomRankBanner) as RoomRankBanner;
});
