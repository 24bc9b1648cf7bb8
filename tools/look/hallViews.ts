import type { Ky } from '../../src/framework/Ky.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { callHandler, enterHall, openPanel, runCommandFor, waitForPanel } from '../browser.ts';
import { enterQuietHall, hallWithAccount, panelInHall, thenOpen, type View } from './reach.ts';
import { VIP } from './tradeViews.ts';

const { FISHING_UITYPE_COMMON_RECONNECT: RECONNECT } = KyUIIDDefine;

/** A player with 65 mission points today. They are enough for two reward boxes, and one of these is already open. */
const MISSIONS_IN_PROGRESS = {
  missions: {
    day: {
      counts: { 102: 32_000, 103: 100_000, 104: 1, 105: 50, 106: 1, 109: 1, 111: 3 },
      claimed: [101, 104, 105, 106, 109],
      boxes: [30],
    },
    week: { counts: { 201: 640_000, 203: 500, 204: 2 }, claimed: [] },
  },
};

const mail = (id: number, title: string, state: number, more: object) => ({
  id,
  title,
  state,
  sender_name: '系统',
  send_time: 0,
  expired_time: 0,
  attachs: [],
  content: `${title}。祝您飞行愉快，满载而归！`,
  ...more,
});

/** A new mail, read mails and a claimed one. */
const MAILS = {
  last_mail_id: 9,
  mails: [
    mail(1, '欢迎来到云霄猎影', 2, { attachs: [{ item_id: 12, count: 1 }] }),
    mail(2, '停机维护公告', 1, { expired_time: Math.floor(Date.now() / 1000) + 200_000 }),
    mail(3, '星光晶晶赠送您导弹*5', 1, { sender_name: '星光晶晶', attachs: [{ item_id: 12, count: 5 }] }),
    mail(4, '每日累充奖励', 0, {
      attachs: [
        { item_id: 5, count: 15_000 },
        { item_id: 901, count: 1 },
        { item_id: 902, count: 5 },
        { item_id: 3, count: 13_500 },
      ],
    }),
  ],
};

/** Opens a panel for a player with twelve friends, some of whom have VIP levels up to 3. */
function withFriends(id: KyUIIDDefine): View {
  const time = Math.floor(Date.now() / 1000);
  const names = [
    '星河',
    '大熊猫飞',
    '云端小飞侠',
    '<b>A&B</b>',
    '月下兔',
    '一个名字很长很长很长很长很长很长的玩家',
  ];
  const share_item_arr = Array.from({ length: 12 }, (_, i) => ({
    uid: 20_000 + i,
    nick_name: names[i % names.length],
    create_time: time - i * 40_000,
    vip_level: i % 4,
    vip_lv_info: Array.from({ length: i % 4 }, (_, k) => ({ vip_lv: k + 1, reach_time: time - i * 9000 })),
  }));
  return {
    path: '/',
    async reach(page) {
      await enterQuietHall(page);
      await runCommandFor(page, 'push', { id: 110068, fields: { share_item_arr } });
      await openPanel(page, id);
    },
  };
}

export const hallViews: Record<string, View> = {
  hall: { path: '/', reach: enterQuietHall },
  'hall-vip': hallWithAccount({ user: { vip_level: 10, nick_name: '云端小飞侠云端小飞侠' } }),
  'hall-menu': thenOpen({ path: '/', reach: enterQuietHall }, (page) =>
    callHandler(page, KyUIIDDefine.FISHING_UITYPE_WORLD_MAIN, 'onMoreClickHandler'),
  ),
  welcome: panelInHall(KyUIIDDefine.FISHING_UITYPE_FIRST_LOGIN_GIFT),
  rooms: panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_CHOOSE_ROOM),
  board: panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_NOTICE, false),
  settings: panelInHall(KyUIIDDefine.FISHING_UITYPE_COMMON_SETTING),
  'sign-in': panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_DAILY_SIGN),
  rewards: panelInHall(KyUIIDDefine.FISHING_UITYPE_COMMON_GET_REARDVIEW, {
    rewardTypeArr: [5, 2, 4, 3, 901, 902],
    rewardNumArr: [50000, 20, 120, 15000, 2, 5],
  }),
  ranking: panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANK),
  'ranking-help': panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANKHELP),
  'ranking-start': panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_RANK_START, true),
  treasure: panelInHall(KyUIIDDefine.FISHING_UITYPE_CHECK_ENTER_STAR_TREASURE_ROOM, 1000),
  mail: panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_VIEW, undefined, MAILS),
  'mail-empty': panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_VIEW, undefined, {
    last_mail_id: 9,
    mails: [],
  }),
  'mail-detail': thenOpen(
    panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_VIEW, undefined, MAILS),
    (page) => callHandler(page, KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_VIEW, 'OnClickMail'),
  ),
  missions: panelInHall(KyUIIDDefine.FISHING_WORLD_ACTIVE_MISSION, undefined, MISSIONS_IN_PROGRESS),
  'missions-week': {
    path: '/',
    async reach(page) {
      await hallViews.missions.reach(page);
      await callHandler(page, KyUIIDDefine.FISHING_WORLD_ACTIVE_MISSION, 'HandleClickButtomBtn', 'week');
      await waitForPanel(page, KyUIIDDefine.FISHING_WORLD_ACTIVE_MISSION);
    },
  },
  stars: panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_START),
  invitation: withFriends(KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE),
  'invitation-rewards': panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE_REWARD_HELP),
  'invitation-details': withFriends(KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE_DETAIL),
  profile: panelInHall(KyUIIDDefine.FISHING_UITYPE_PLAYER_INFO, undefined, VIP),
  authorization: panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_AUTHOR_PANEL),
  'star-card': {
    path: '/',
    async reach(page) {
      await hallViews.stars.reach(page);
      await callHandler(page, KyUIIDDefine.FISHING_UITYPE_WORLD_START, 'onItemClickHandler', '5');
      await waitForPanel(page, KyUIIDDefine.FISHING_UITYPE_WORLD_START_DETAILED);
    },
  },
  reconnect: {
    path: '/',
    async reach(page) {
      await enterHall(page);
      await page.route(/svr\/login/, () => {});
      await page.evaluate(() => {
        const { Ky: ky, Fish } = globalThis as unknown as {
          Ky: typeof Ky;
          Fish: { DuDoreingSceneProcedureDefine: Record<string, string> };
        };
        const { PROCEDURE_WORLDRECONNECT } = Fish.DuDoreingSceneProcedureDefine;
        ky.KyGameWorld.GetSceneComponent().CurrentScene()?.ChangeProcedure(PROCEDURE_WORLDRECONNECT);
      });
      await waitForPanel(page, RECONNECT);
    },
  },
};
