import { beforeEach, expect, it, vi } from 'vitest';
import profileTemplate from '../../../resources/prefab/FishingWorld/TPlayerInfoNode.ts';
import grantTemplate from '../../../resources/prefab/FishingWorld/TWorldAuthorizationPanel.ts';
import { setHost, world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import type { WechatPlayer } from '../../framework/wechat.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { openPanelGame } from '../widgets/testBench.ts';
import { TPlayerInfoLogic } from './TPlayerInfoLogic.ts';
import { TWorldAuthorizationPanelLogic } from './TWorldAuthorizationPanelLogic.ts';

const GRANT = 110140;
const granted: WechatPlayer = {
  rawData: '{"nickName":"飞侠"}',
  signature: '',
  userInfo: { gender: 0, avatarUrl: '', nickName: '飞侠' },
};

let game: ReturnType<typeof openPanelGame>;
let removed: unknown[][];
/** Buttons that the mini-game's host shows over the game. */
let buttons: { style: object; isHidden: boolean; tap(player: Partial<WechatPlayer>): void }[];
let authSetting: Record<string, boolean>;

beforeEach(() => {
  game = openPanelGame();
  buttons = [];
  authSetting = {};
  setHost({ kind: 'wechat', frameSize: () => ({ width: 375, height: 667 }) });
  const wx = {
    createUserInfoButton({ style }: { style: object }) {
      const button = { style, isHidden: false, tap(_player: Partial<WechatPlayer>) {} };
      buttons.push(button);
      return {
        onTap: (heard: typeof button.tap) => Object.assign(button, { tap: heard }),
        hide: () => Object.assign(button, { isHidden: true }),
        destroy: () => buttons.splice(buttons.indexOf(button), 1),
      };
    },
    getSetting: ({ success }: { success(answer: object): void }) => success({ authSetting }),
  };
  vi.stubGlobal('wx', wx);
  removed = game.hear(KyEventType.EVENT_UI_REMOVE_VIEW);
});

function openGrant() {
  return world.root
    .addChild(grantTemplate.build())
    .getComponent(TWorldAuthorizationPanelLogic) as TWorldAuthorizationPanelLogic;
}
function openProfile(user: object = {}) {
  game.login({ user_info: { nick_name: '<b>A&B</b>\n飞', ...user } });
  return world.root.addChild(profileTemplate.build()).getComponent(TPlayerInfoLogic) as TPlayerInfoLogic;
}

it('gets the name and the picture from the button of the host, once', () => {
  const report = vi.spyOn(Ky.KyGameWorld.GetNetWorkComponent().GetNetSender(), 'reqRecordGameStateReq');
  report.mockReturnValue();
  const panel = openGrant();
  expect(buttons.map(({ style }) => style)).toEqual([{ left: 120, top: 399.125, width: 135, height: 205 }]);
  expect(panel.labelNumArr.map(({ text }) => text)).toEqual(['2000', '2', '2']);
  buttons[0].tap({});
  expect([game.sent, buttons[0].isHidden]).toEqual([[], false]);
  buttons[0].tap(granted);
  expect([game.sent, buttons[0].isHidden]).toEqual([[GRANT], true]);
  expect(report.mock.calls).toEqual([['user_wechat_login']]);
  expect(TPlayerInfo.getInstance().getPlayerVo().nick_name).toBe('飞侠');
  game.receive(GRANT, 'PBCsGameMicroWechatAuthResMsg', {});
  world.step(0.2);
  expect(removed).toEqual([[10070]]);
  panel.node.destroy();
  world.step(0.02);
  expect(buttons).toEqual([]);
});

it('shows no button of the host on a web page', () => {
  setHost();
  openGrant();
  expect(buttons).toEqual([]);
});

it('shows special characters in the name, and the amounts of the player', () => {
  const panel = openProfile({ vip_level: 10, gold: 123 });
  expect([panel.nameRichText.text, panel.coinLabel.text, panel.ticketLabel.text]).toEqual([
    '<b>&lt;b&gt;A&amp;B&lt;/b&gt; 飞</b>',
    '123',
    '0',
  ]);
  expect([panel.vipSpr.node.active, panel.nodeAuthor.active, buttons]).toEqual([true, false, []]);
});

it.each([
  [false, {}, 0],
  [true, { 'scope.userInfo': true }, 0],
  [true, {}, 1],
])('asks again only if the permission was withdrawn: %s, %o', (micro_wechat_auth, settings, count) => {
  authSetting = settings;
  const panel = openProfile({ micro_wechat_auth });
  expect([buttons.length, panel.nodeAuthor.active]).toEqual([count, count > 0]);
  if (count === 0) return;
  expect(buttons[0].style).toEqual({ left: 120, top: 453.5, width: 135, height: 55 });
  buttons[0].tap(granted);
  expect([game.sent, panel.nodeAuthor.active]).toEqual([[GRANT], false]);
  game.receive(GRANT, 'PBCsGameMicroWechatAuthResMsg', {});
  expect([panel.nameRichText.text, buttons]).toEqual(['<b>飞侠</b>', []]);
});
