import { beforeEach, describe, expect, it, vi } from 'vitest';
import { allTables } from '../../../rules/tables.ts';
import { KyEventComponent } from '../../framework/events/KyEventComponent.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { ITEM_ID } from './ITEM_ID.ts';
import { SKILL_TYPE } from './SKILL_TYPE.ts';
import { TDicDatdaManager } from './TDicDatdaManager.ts';
import { TDicItemVo } from './TDicItemVo.ts';
import { TPlayerInfo } from './TPlayerInfo.ts';

const error = vi.spyOn(console, 'error').mockImplementation(() => {});

const files = allTables();
/** Functions that respond to the requests for the tables, one for each request. */
let waiting: (() => void)[];
let tables: TDicDatdaManager;
const over = vi.fn();

beforeEach(() => {
  const events = new KyEventComponent();
  waiting = [];
  Ky.KyGameWorld = {
    GetEventComponent: () => events,
    GetResourceComponent: () => ({
      LoadJson: (_path: string, callFunc: (content: unknown) => void) => waiting.push(() => callFunc(files)),
    }),
  } as unknown as typeof Ky.KyGameWorld;
  over.mockClear();
  events.AddListener(over, DuDoreingEvent.EVENT_LOAD_CONFIG_OVER, 'test', {});
  tables = new TDicDatdaManager();
  tables.loadJson();
  waiting.pop()?.();
  error.mockClear();
});

describe('the dictionary', () => {
  it('replaces rows that the server has changed when it reads the tables again, but keeps rows that only the server has', () => {
    expect([over.mock.calls.length, tables.bLoaded]).toEqual([1, true]);
    const [row] = files.exchange.exchange;
    tables.changeDicExchanges([
      { ...row, name: 'changed' },
      { ...row, exchangeID: '9000', name: 'new' },
    ]);
    const room = tables.getTDicRoomVoByRoomType(3);
    if (room) room.mingolds = 7;
    const names = () => [101, 9000].map((id) => tables.getDicExchangeVoById(id)?.name);
    expect([names(), tables.GetRoomEnterGoldLimitByRoomType(3)]).toEqual([['changed', 'new'], 7]);

    tables.loadJson();
    expect(tables.bLoaded).toBe(false);
    waiting.pop()?.();
    expect([names(), tables.GetRoomEnterGoldLimitByRoomType(3)]).toEqual([
      [row.name, 'new'],
      files.room.ROOMCONFIG[2].mingolds,
    ]);
  });

  it('ignores a response to an earlier load', () => {
    tables.loadJson();
    tables.loadJson();
    const [late, latest] = waiting;
    latest();
    tables.changeDicExchanges([{ ...files.exchange.exchange[0], name: 'since the login' }]);
    late();
    expect(tables.getDicExchangeVoById(101)?.name).toBe('since the login');
    expect(over).toHaveBeenCalledTimes(2);
  });

  it('converts bets to indexes and back, and finds a bet that the player can pay', () => {
    expect([10, 1000, 100_000].map((bet) => tables.GetBetIndexByBetValue(bet))).toEqual([0, 12, 30]);
    expect([0, 12, 30].map((index) => tables.GetBetValueByBetIndex(index))).toEqual([10, 1000, 100_000]);
    expect([tables.GetRoomMinConfBetIndex(3), tables.GetRoomMaxConfBetValue(1000)]).toEqual([12, 1000]);
    expect(['700', 150, 400].map((bet) => tables.GetRoomShotSkinBuyGunValue(2, bet))).toEqual([3, 1, 2]);
    const payable = [450, 400, 100, 50, 1_000_000].map((money) => tables.GetMaxBetValueByMoney(2, money));
    expect(payable).toEqual([400, 300, 100, 100, 900]);
    expect(error).not.toHaveBeenCalled();

    expect([tables.GetBetIndexByBetValue(15), tables.GetBetValueByBetIndex(31)]).toEqual([-1, 0]);
    expect(error).toHaveBeenCalledTimes(2);
    const {
      GetRoomMinConfBetValue: least,
      GetRoomMaxConfBetValue: most,
      GetRoomMinConfBetIndex: index,
    } = tables;
    expect([least, most, index].map((ask) => ask.call(tables, 77))).toEqual([1, 0, 1]);
  });

  it('finds the normal rooms of the other edition at higher numbers', () => {
    const [room] = files.room.ROOMCONFIG;
    tables.readTables({
      room: { ...files.room, ROOMCONFIG: [{ ...room, ROOM_TYPE: 51, ROOM_NAME: 'other' }] },
    });
    KyAppDefine.GameAppName = 'JIFEN';
    const names = [1, 1000].map((type) => tables.getTDicRoomVoByRoomType(type)?.ROOM_NAME);
    KyAppDefine.GameAppName = 'MAIN';
    expect(names).toEqual(['other', files.room.ROOMCONFIG[4].ROOM_NAME]);
  });

  it('shows the picture of the rage level that the VIP level unlocks', () => {
    const icons = [3, 5].map((vip_level) => {
      const player = { getPlayerVo: () => ({ vip_level }) } as unknown as TPlayerInfo;
      vi.spyOn(TPlayerInfo, 'getInstance').mockReturnValue(player);
      tables.onChangeSkillRes();
      const rages = [ITEM_ID.VIOLENT_NEW_SKLL, ITEM_ID.VIOLENT_SKLL];
      return rages.map((id) => tables.getDicItemById(id)?.iconResName);
    });
    expect(icons).toEqual([
      ['901_5', '901_5'],
      ['901_6', '901_6'],
    ]);
  });

  it('returns defaults before the tables are loaded', () => {
    const empty = new TDicDatdaManager();
    expect(empty.GetOnLoadingTips()).toBe('');
    expect([empty.GetInformJsonByKey('give_vip_switch'), empty.GetRoomBetArr(1)]).toEqual([null, []]);
    expect(files.tips.tips).toContain(tables.GetOnLoadingTips());
    expect(tables.getDicItemById('12')).toBe(tables.getDicItemById(12));
  });
});

describe('records', () => {
  it('share one picture for all prizes of a kind', () => {
    const icons = ['12', 300, 349, 351, 354, 355, 10_500, 11_000].map((itemID) => {
      const item = new TDicItemVo();
      item.initData({ ...files.Item.Items[0], itemID });
      return item.iconResName;
    });
    expect(icons).toEqual(['12', '300', '300', '351', '351', '355', '351', '11000']);
  });

  it('stop reading bets at a gap, and use defaults for missing values', () => {
    const room = { ...files.room, BET_INDEX_VALUE: { BET_INDEX_0: 10, BET_INDEX_1: 20, BET_INDEX_3: 100 } };
    tables.readTables({ room });
    expect([...tables.roomBetIndexValueVo.betIndexValueMap]).toEqual([
      [0, 10],
      [1, 20],
    ]);
    expect(tables.getShopItemById(98)).toMatchObject({ stype: -1, index: 0 });
    expect(tables.getTDicRoomVoByRoomType(1)).toMatchObject({ timeLimite: null, needItemId: null });
  });

  it('return a skill by VIP level, and know when its use is over', () => {
    const levels = [0, 3, 4, 10].map(
      (level) => tables.getDicSkillVoById(1)?.getCurrentSkilInfo(level, true).vip_lv,
    );
    expect(levels).toEqual([0, 0, 4, 6]);
    const uses = [1, 2].map((skill) => tables.getDicSkillVoById(skill)?.getCurrentSkilInfo(0));
    expect(uses.map((use) => [use?.skillType, use?.getCdProgeress(), use?.isUseOver()])).toEqual([
      [SKILL_TYPE.SKILL_VIOLENT, 1, false],
      [SKILL_TYPE.SKILL_MAGNETISM, 1, false],
    ]);
    for (const use of uses) if (use) use.cdTimes = 0;
    expect(uses.map((use) => use?.isUseOver())).toEqual([false, true]);
  });
});
