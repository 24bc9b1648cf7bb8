import { beforeEach, describe, expect, it, vi } from 'vitest';
import detailTemplate from '../../../resources/prefab/FishingWorld/TWorldInviteCoinDetailPanel.ts';
import inviteTemplate from '../../../resources/prefab/FishingWorld/TWorldInvitePanel.ts';
import { world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { DuDoreingUIHelper } from '../core/DuDoreingUIHelper.ts';
import { Fish } from '../core/Fish.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { openPanelGame } from '../widgets/testBench.ts';
import { claimableCoins } from './inviteCoins.ts';
import type { TWorldInviteDetailCellLogic } from './TWorldInviteDetailCellLogic.ts';
import { TWorldInviteDetailPanelLogic } from './TWorldInviteDetailPanelLogic.ts';
import { TWorldInvitePanelLogic } from './TWorldInvitePanelLogic.ts';

// `SetNodeState` draws in grey, which needs a graphics card; fast tests have none
vi.spyOn(DuDoreingUIHelper, 'SetNodeState').mockImplementation(() => {});

const [CODE, COINS, FRIENDS, FRIEND] = [110135, 110069, 110068, 110070];
const ANSWER = 'PbCsGamePlayerGetShareAwardsResMsg';
const NOON = Date.parse('2024-03-20T12:00:00+08:00') / 1000;

let game: ReturnType<typeof openPanelGame>;

beforeEach(() => {
  KyAppDefine.bEffectOpen = false;
  game = openPanelGame();
  vi.spyOn(Fish, 'GetServerData').mockReturnValue(game.server);
  login();
});

const login = (user: object = {}) => game.login({ user_info: { invite_code: '7PT', ...user } });

/** Makes an invited friend who has reached these VIP levels, one level per hour. */
const friend = (uid: number, levels: number[], more: object = {}) => ({
  uid,
  nick_name: `P${uid}`,
  create_time: NOON + uid,
  vip_level: Math.max(0, ...levels),
  vip_lv_info: levels.map((vip_lv, i) => ({ vip_lv, reach_time: NOON + 3600 * i })),
  ...more,
});
const bring = (...share_item_arr: ReturnType<typeof friend>[]) =>
  game.receive(FRIENDS, 'PbCsGamePlayerSendShareInfoMsg', { share_item_arr });

/** Returns the dragon coins that a player gets when an invited friend reaches these levels. */
const coinsFor = (...levels: number[]) =>
  levels
    .flatMap((level) => TDicDatdaManager.getInstance().getAllInviteCoinInfo().get(level) ?? [])
    .reduce((sum, { item_count }) => sum + item_count, 0);

it.each([
  [{ share_data: { reward_vip_level: 1 } }, [2, 3]],
  [{}, [1, 2, 3]],
  [{ share_data: { reward_vip_level: 3 } }, []],
])('counts the coins for levels above the one already paid: %o', (paid, levels) => {
  bring(friend(1, [1, 2, 3], paid), friend(2, []));
  expect(claimableCoins()).toBe(coinsFor(...levels));
});

describe('the panel', () => {
  const open = () =>
    world.root
      .addChild(inviteTemplate.build())
      .getComponent(TWorldInvitePanelLogic) as TWorldInvitePanelLogic;

  it('sends codes unchanged, except for an empty one and the own one, and remembers the code sent', () => {
    const panel = open();
    for (const code of ['', '7PT', ' 7PT']) {
      panel.editBoxCode.text = code;
      panel.OnClickGetCodeReward();
    }
    expect([game.toasts, game.sent]).toEqual([['请输入口令', '请输入其他玩家的口令'], [CODE]]);
    expect(game.lastSent('PBCsGameAddInviteCodeReqMsg')?.code).toBe(' 7PT');
    game.receive(CODE, ANSWER, { ret: { err_code: 228 } });
    expect([panel.codeEntry.active, game.masks.size]).toEqual([true, 0]);

    panel.editBoxCode.text = '7PS';
    panel.OnClickGetCodeReward();
    panel.editBoxCode.text = '';
    game.receive(CODE, ANSWER, { items: [{ item_id: 5, item_count: 10_000 }] });
    expect([panel.codeEntry.active, game.server.GetFatherCode()]).toEqual([false, '7PS']);
  });

  it('counts new friends at once, and pays for each only once', () => {
    const panel = open();
    panel.OnClickGetDragonCoin();
    expect([game.toasts, game.sent]).toEqual([['当前奖励为空'], []]);
    bring(friend(1, [1]));
    game.receive(FRIEND, 'PbCsGamePlayerSendShareNotifyMsg', { share_item: friend(2, [1, 2]) });
    const shown = () => [
      panel.labelInviteManNum.text,
      panel.labelCanGetDragon.text,
      panel.nodeCoinsRedPoint.active,
    ];
    expect(shown()).toEqual(['2', `${coinsFor(1, 1, 2)}`, true]);
    panel.OnClickGetDragonCoin();
    game.receive(COINS, ANSWER, { items: [{ item_id: 43, item_count: 300 }] });
    expect([game.sent, shown()]).toEqual([[COINS], ['2', '0', false]]);
  });

  it('hides the text field from invited players, and opens the exchange with the dragon coins', () => {
    login({ invite_uid: 10_001 });
    const panel = open();
    expect([panel.codeEntry.active, panel.nodeCodeRewardArr[0].gotStatusSpr?.active]).toEqual([false, true]);
    const shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
    panel.OnClickExchangeDragon();
    panel.OnClickShareBtn();
    expect([shown, game.toasts]).toEqual([[[10035, [43, true]]], ['请点【一键复制】，把口令发给好友']]);
  });
});

describe('the details', () => {
  function open() {
    const panel = world.root
      .addChild(detailTemplate.build())
      .getComponent(TWorldInviteDetailPanelLogic) as TWorldInviteDetailPanelLogic;
    world.step(0.02);
    return panel;
  }
  const cells = ({ tableViewUtils }: TWorldInviteDetailPanelLogic) =>
    tableViewUtils.itemArr.map(({ components }) => components[0] as TWorldInviteDetailCellLogic);
  const notice = ({ labelNoMan }: TWorldInviteDetailPanelLogic) => labelNoMan.node.active && labelNoMan.text;

  it('list friends and receipts, latest first', () => {
    const panel = open();
    expect(notice(panel)).toBe('暂无好友领取您的口令红包!');
    bring(friend(1, [1, 2]), friend(2, []));
    expect([notice(panel), cells(panel).map(({ labelNickName }) => labelNickName.text)]).toEqual([
      false,
      ['P2', 'P1'],
    ]);
    panel.onClickToggle(null, '2');
    const lines = cells(panel).map(({ labelGZ, labelGetDragonNum }) => [
      labelGZ.text,
      labelGetDragonNum.text,
    ]);
    expect(lines).toEqual([
      ['贵族2', `获得龙币x${coinsFor(2)}`],
      ['贵族1', `获得龙币x${coinsFor(1)}`],
    ]);
    bring(friend(2, []));
    expect([notice(panel), panel.labelDragonCoinNum.text]).toEqual(['暂无龙币明细!', '0']);
  });

  it('show at most thirty receipts, count all of them, and need few cells for many friends', () => {
    const panel = open();
    bring(...Array.from({ length: 500 }, (_, uid) => friend(uid, uid < 31 ? [1] : [])));
    const count = cells(panel).length;
    expect([panel.labelDragonCoinNum.text, panel.tableViewUtils.itemData.length]).toEqual([
      `${31 * coinsFor(1)}`,
      500,
    ]);
    for (const offset of [9000, 20_000, 300, 45_000]) panel.tableView.scrollTo(offset);
    expect([count < 15, cells(panel).length <= count + 2]).toEqual([true, true]);
    panel.onClickToggle(null, '2');
    expect(panel.tableViewUtils.itemData).toHaveLength(30);
  });
});
