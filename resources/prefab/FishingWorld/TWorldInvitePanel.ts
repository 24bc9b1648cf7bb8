import type { SceneNode } from '../../../src/engine/index.ts';
import { TWorldInvitePanelLogic } from '../../../src/game/community/TWorldInvitePanelLogic.ts';
import {
  button,
  group,
  iconButton,
  picture,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';
import { KyUIOneRewardNodeLogic } from '../../../src/game/widgets/KyUIOneRewardNodeLogic.ts';
import { textField } from '../../../src/game/widgets/textField.ts';
import reward from '../FishingCommon/comonRewardNode.ts';

type Panel = TWorldInvitePanelLogic;

const WIDTH = 606;
const LEFT = 24 - WIDTH / 2;
const HOW_TO = '好友可在【大厅】→【邀请有礼】输入您的红包口令 成为您的好友并立即获得红包奖励哦!';

function addCode(panel: Panel, card: SceneNode) {
  text(card, '红包口令:', LEFT, 54, { style: 'body', align: 'left' });
  panel.labelMyCode = text(card, '', LEFT + 138, 54, { style: 'accent', size: 40, align: 'left' });
  button(card, 'sky', 'small', '一键复制', 196, 54, { width: 176, click: [panel, 'OnClickCopyCode'] });
  text(card, HOW_TO, LEFT, -40, {
    style: 'minor',
    size: 23,
    lineHeight: 33,
    align: 'left',
    maxWidth: 360,
    wrap: true,
  });
  panel.btnInvite = button(card, 'mint', 'small', '邀请好友', 196, -42, {
    width: 176,
    click: [panel, 'OnClickShareBtn'],
  }).node;
}

function addCoins(panel: Panel, card: SceneNode) {
  text(card, '已经邀请好友人数:', LEFT, 84, { style: 'body', align: 'left' });
  panel.labelInviteManNum = text(card, '', LEFT + 248, 84, { style: 'accent', align: 'left' });
  button(card, 'sky', 'small', '明细', 218, 84, { width: 132, click: [panel, 'OnClickConfigDetail'] });
  text(card, '当前可领取奖励', LEFT, 8, { style: 'body', align: 'left' });
  picture(card, 'zaderuve_common_dragonCoinIcon', LEFT + 236, 8, { width: 56, height: 56 });
  panel.labelCanGetDragon = text(card, '', LEFT + 272, 8, { style: 'accent', size: 34, align: 'left' });
  iconButton(card, 'sky', 'icon-help', 252, 6, { width: 64, click: [panel, 'OnClickInviteDetail'] });
  button(card, 'mint', 'small', '龙币兑换', -142, -74, {
    width: 250,
    click: [panel, 'OnClickExchangeDragon'],
  });
  const claim = button(card, 'gold', 'small', '领取奖励', 142, -74, {
    width: 250,
    click: [panel, 'OnClickGetDragonCoin'],
  });
  panel.nodeCoinsRedPoint = picture(claim.node, 'dot', 116, 28).node;
}

function addFriendsCode(panel: Panel, card: SceneNode) {
  text(card, '输入好友的红包口令即可领取红包奖励', 0, 100, { style: 'body' });
  panel.nodeCodeRewardArr = [-1, 1].map((side) => {
    const slot = reward.build();
    slot.setPosition(side * 68, 18);
    card.addChild(slot);
    return slot.getComponent(KyUIOneRewardNodeLogic) as KyUIOneRewardNodeLogic;
  });
  panel.codeEntry = group(card, 0, -88);
  text(panel.codeEntry, '领奖口令:', LEFT, 0, { style: 'body', align: 'left' });
  panel.editBoxCode = textField(panel.codeEntry, 6, 0, 296, { maxLength: 16, placeholder: '请输入口令' });
  button(panel.codeEntry, 'sky', 'small', '领取', 226, 0, {
    width: 120,
    click: [panel, 'OnClickGetCodeReward'],
  });
}

export default template(TWorldInvitePanelLogic, (panel) => {
  const { page } = windowFrame(panel, '邀请有礼', 930, { close: [panel, 'OnClickClose'], wings: true });
  let top = -28;
  for (const [height, fill] of [
    [212, addCode],
    [268, addCoins],
    [280, addFriendsCode],
  ] as const) {
    fill(panel, picture(page, 'card', 0, top - height / 2, { width: WIDTH, height }).node);
    top -= height + 12;
  }
});
