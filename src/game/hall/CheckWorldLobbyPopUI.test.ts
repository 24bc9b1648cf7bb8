import { beforeEach, expect, it, vi } from 'vitest';
import { setHost } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { openGame } from '../messages/testBench.ts';
import { CheckWorldLobbyPopUI } from './CheckWorldLobbyPopUI.ts';

const {
  FISHING_UITYPE_REALNAME: NAME,
  FISHING_UITYPE_FIRST_LOGIN_GIFT: GIFT,
  FISHING_UITYPE_WORLD_NOTICE: NEWS,
  FISHING_UITYPE_WORLD_DAILY_SIGN: SIGN,
  FISHING_UITYPE_WORLD_FIRSTCHARGE: CHARGE,
  FISHING_UITYPE_WORLD_RANK_START: RANK,
} = KyUIIDDefine;

let game: ReturnType<typeof openGame>;
/** A new player for each test, because the device remembers which windows a player has seen. */
let uid = 100;
let missing: KyUIIDDefine[];
let payments: number;
/** Windows that were opened or queued. */
let shown: unknown[][];

beforeEach(() => {
  game = openGame();
  uid++;
  missing = [];
  payments = 0;
  const canShow = { CanShowUI: (id: KyUIIDDefine) => !missing.includes(id) };
  Object.assign(Ky.KyGameWorld, { GetUIComponent: () => canShow });
  vi.spyOn(Ky.KyGameWorld.GetNetWorkComponent().GetNetSender(), 'repeatSendGamePayReq').mockImplementation(
    () => {
      payments++;
    },
  );
  shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  game.events.AddListener(
    (_event, ...values) => shown.push(values),
    DuDoreingEvent.EVENT_UI_ADD_POPUIID,
    'test',
    shown,
  );
});

interface Visit {
  user?: object;
  news?: boolean;
  /** False if the player comes from a room. */
  fromLogin?: boolean;
}

function visit({ user = {}, news = false, fromLogin = true }: Visit = {}) {
  const config_info = { shop_items: [{ product_id: 1, open: true }], ydzb_open_ranks: [1] };
  game.login({ config_info, user_info: { uid, ...user } });
  TPlayerInfo.getInstance().hasNewAnnounceNeedShowInLobby = news;
  if (fromLogin) Fish.GetLocalData().SetGlobalLocalData('IS_ENTERFISH_FROMLOGIN', true);
}

/** Simulates a player who closes each welcome window. Returns the windows in the order in which they open. */
function greet() {
  shown.length = 0;
  const ids: KyUIIDDefine[] = [];
  for (let run = 0; run < 9; run++) {
    CheckWorldLobbyPopUI();
    const opened = shown.splice(0).map(([id]) => id as KyUIIDDefine);
    expect(opened.length).toBeLessThan(2);
    if (opened.length === 0) break;
    ids.push(...opened);
    if (opened[0] === NEWS) TPlayerInfo.getInstance().hasNewAnnounceNeedShowInLobby = false;
    // Stops after the gift, because the player then enters a room. Also stops after the window for the real name,
    // because it would open again and again until the player enters a name.
    if (opened[0] === GIFT || opened[0] === NAME) break;
  }
  return ids;
}

it('opens one welcome window after the other, each once a day', () => {
  visit({ news: true });
  expect(greet()).toEqual([NEWS, SIGN, CHARGE, RANK]);
  expect(payments).toBe(3);
  visit();
  expect(greet()).toEqual([]);
  visit({ news: true, fromLogin: false });
  expect(greet()).toEqual([NEWS]);
  game.setClock('2024-03-21T00:00:01');
  visit({ fromLogin: false });
  expect(greet()).toEqual([SIGN, RANK]);
  visit();
  expect(greet()).toEqual([CHARGE]);
});

it('stops after the welcome gift, and offers the first purchase later', () => {
  visit({ user: { b_first_login: true } });
  expect(greet()).toEqual([GIFT]);
  expect(greet()).toEqual([SIGN, CHARGE, RANK]);
  expect(greet()).toEqual([]);
});

it('skips windows that can’t open, and shows them once they can', () => {
  missing = [GIFT, CHARGE, RANK];
  visit({ user: { b_first_login: true, daily_sign_time: Date.parse('2024-03-20T01:00:00+08:00') / 1000 } });
  expect(greet()).toEqual([]);
  missing = [];
  visit();
  expect(greet()).toEqual([SIGN, CHARGE, RANK]);
});

it('doesn’t offer the first purchase if the shop is closed', () => {
  missing = [KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP];
  visit();
  expect(greet()).toEqual([SIGN, RANK]);
});

it.each([
  ['always', 0, [NAME], [NAME]],
  ['once per start', 1, [NAME], [SIGN, CHARGE, RANK]],
  ['never', 2, [SIGN, CHARGE, RANK], []],
])('asks for the real name %s in the phone app', (_name, state, first, second) => {
  setHost({ kind: 'app', now: () => Date.parse('2024-03-20T10:00:00+08:00') });
  Object.assign(KyAppDefine, { authenticaState: state, GameChannel: 'GuanWang' });
  visit();
  expect(greet()).toEqual(first);
  visit();
  expect(greet()).toEqual(second);
});
