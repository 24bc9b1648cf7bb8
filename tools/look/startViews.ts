/** Screenshots of everything that players see before the hall, and of panels that can cover every screen. */

import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { callHandler, gameOfPhone, waitForFrames, waitForPanel } from '../browser.ts';
import { callAtStart, panelAtStart, tapStart, type View, waitForLaunchPicture } from './reach.ts';

const {
  FISHING_UITYPE_LOGIN: LOGIN,
  UITYPE_GAMEWORLD_LOGIN_CHOOSE: ACCOUNTS,
  FISHING_UITYPE_WORLDLOADING: LOADING,
} = KyUIIDDefine;

const gamePackage = /\/(assets\/game\.|src\/game\/index\.ts)/;

/** A long log, with errors and long lines at its end. */
const LOG = `[
  ...Array.from({ length: 4990 }, (_, i) => '[Fishing] [KyNet]  receive ' + (110000 + i) + ' after ' + (i % 90) + ' ms'),
  '[Fishing] [Ky]  warn: the line was away for 3 s',
  '[Fishing] [KyNet]  error: 120005 was refused with 104: ' + '子弹已经失效，'.repeat(30),
  ...Array.from({ length: 8 }, (_, i) => '[Fishing] [KyNet]  send ' + (120000 + i)),
]`;

const AGREEMENT = {
  title: '用户协议',
  text: Array.from({ length: 40 }, (_, i) => `${i + 1}. 请您在使用前仔细阅读本协议的全部内容。`).join('\r\n'),
};

export const startViews: Record<string, View> = {
  page: { path: '/', hold: /\/src\/app\/main|\/assets\/index/, reach: (page) => page.waitForTimeout(500) },
  launch: { path: '/', hold: gamePackage, reach: waitForLaunchPicture },
  /** The mini-game's first start, at which it downloads its resources. */
  download: {
    path: '/',
    hold: gamePackage,
    async reach(page) {
      await waitForLaunchPicture(page);
      await page.evaluate(`{
        Ky.KyGameWorld.ShowDownLoadLoading();
        Ky.notification.emit('GLOBAL_RES_DOWNLOAD_WX', { fProgress: 64 });
      }`);
      await waitForFrames(page, 6);
    },
  },
  'message-box': callAtStart((ky) =>
    ky.KyUIWorldShowCommonPopBox(
      '花费 <color=#d4283a>50</color> 张礼券兑换\n<color=#d4283a>10 元话费</color>，确定吗？',
      null,
      2,
    ),
  ),
  toast: callAtStart((ky) => ky.KyUIWorldShowCommonTips('领取成功，金币 +8,000')),
  waiting: callAtStart((ky) => ky.FishingNetMask.ShowMask('look', true)),
  notice: panelAtStart(KyUIIDDefine.FISHING_UITYPE_COMMON_NOTICE, [AGREEMENT, false]),
  service: panelAtStart(KyUIIDDefine.FISHING_UITYPE_COMMON_SERVER),
  login: { path: '/', reach: (page) => waitForPanel(page, LOGIN) },
  'phone-login': { path: '/hosts/phone?GameChannel=GuanWang', reach: gameOfPhone },
  'phone-huawei': { path: '/hosts/phone?GameChannel=HW&login=none', reach: gameOfPhone },
  'phone-update': {
    path: '/hosts/phone?GameChannel=GuanWang',
    async reach(page) {
      const game = await gameOfPhone(page);
      // waits for the end of the real update check, then simulates an update
      await page.waitForTimeout(2000);
      await game.evaluate(`{
        const view = Ky.KyGameWorld.GetUIComponent().mapUILogic.get(${KyUIIDDefine.FISHING_WORLD_AUTHORIZE_VIEW});
        let update;
        view.forEach((node) => (update ??= node.getComponent('THotUpData')));
        update.agreeNode.active = update.wxLoginNode.active = false;
        update._am = { update() {} };
        KyAppDefine.strHotUpdateVersion = '1.0.1';
        update.startVerionUpdate();
        update.updateEventListenerCb({ code: 5, done: 12.3 * 2 ** 20, total: 40 * 2 ** 20 });
      }`);
      await waitForFrames(game, 6);
    },
  },
  'log-viewer': {
    path: '/hosts/phone?GameChannel=GuanWang&log',
    async reach(page) {
      const game = await gameOfPhone(page);
      await game.evaluate(`{
        const lines = ${LOG};
        phoneShell.logLines = () => lines;
        let viewer;
        Ky.KyGameWorld.node.parent.forEach((node) => (viewer ??= node.getComponent('DuDoreingDebugLogic')));
        viewer.OnClickLog();
        Ky.notification.emit('clickDetail', lines.at(-9));
      }`);
      await waitForFrames(game, 6);
    },
  },
  'server-chooser': panelAtStart(KyUIIDDefine.FISHING_UITYPE_DEBUG_NET),
  'real-name': panelAtStart(KyUIIDDefine.FISHING_UITYPE_REALNAME),
  accounts: {
    path: '/',
    async reach(page) {
      await page.evaluate(() => {
        const names = ['星河', '大熊猫飞', '云端小飞侠'];
        const accounts = names.map((name, i) => `${name}-guest17988${i}4410${i}2${i}7`);
        localStorage.setItem('loginHistory', accounts.join('|'));
      });
      await page.reload();
      await waitForPanel(page, LOGIN);
      await callHandler(page, LOGIN, 'OnClickChooseBtn');
      await page.waitForTimeout(500);
    },
  },
  'accounts-list': {
    path: '/',
    async reach(page) {
      await startViews.accounts.reach(page);
      await callHandler(page, ACCOUNTS, 'ShowAccountListView');
      await page.waitForTimeout(500);
    },
  },
  loading: {
    path: '/',
    hold: /zaderuve_lobby_ui\.webp/,
    async reach(page) {
      await tapStart(page);
      await waitForPanel(page, LOADING);
    },
  },
};
