import { beforeEach, expect, it } from 'vitest';
import startPanel from '../../../resources/prefab/FishingWorld/fishing_worldRankStart_panel.ts';
import rankPanel from '../../../resources/prefab/FishingWorld/THegemonyRankNode.ts';
import { world } from '../../engine/index.ts';
import type { EventId } from '../../framework/events/EventValues.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import type { Draft } from '../../network/schema/codec.ts';
import type { PBYundingZhengBaRankItem } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { openGame } from '../messages/testBench.ts';
import { DuDoreingWorldRankStartPanelLogic } from './DuDoreingWorldRankStartPanelLogic.ts';
import { scoreText, shortName } from './rankTexts.ts';
import { THegemonyRankLogic } from './THegemonyRankLogic.ts';

const RANK = 110103;

let game: ReturnType<typeof openGame>;
let panel: THegemonyRankLogic;

beforeEach(() => {
  panel?.node.detach();
  KyAppDefine.fixResolutionSize = KyAppDefine.designResolutionSize;
  game = openGame();
  Object.assign(Ky.KyGameWorld, {
    GetAudioComponent: () => ({ PlayBtnClickEffect() {} }),
    GetUIComponent: () => ({ CanShowUI: () => true, mapUILogic: new Map() }),
    GetResourceComponent: () => ({ ReleasePrefabModuleByUIID() {} }),
  });
});

function open(ydzb_open_ranks: number[]) {
  game.login({ config_info: { ydzb_open_ranks } });
  game.sent.length = 0;
  panel = world.root.addChild(rankPanel.build()).getComponent(THegemonyRankLogic) as THegemonyRankLogic;
}
const asked = () =>
  game.sent.splice(0).map(() => game.lastSent('PBCsGameYundingZhengBaGetRankReqMsg')?.rtype);
const row = (uid: number, ranking: number) => ({
  uid,
  name: `飞行员${uid}`,
  ranking,
  score: 10 * uid,
  vip_level: 0,
});
type Row = Draft<PBYundingZhengBaRankItem>;
const answer = (rtype: number, now: Row[], last: Row[] = [], self_rank_item: Row = row(7, 0)) =>
  game.tell(RANK, {
    rank_arr: [
      { rtype, last: false, arr: now, self_rank_item },
      { rtype, last: true, arr: last, self_rank_item },
    ],
  });
const shown = () => [panel.m_currentDataArr.map(({ uid }) => uid), panel.labelNoRank.active];

it.each([
  [9999, '9999'],
  [10_000, '1.0万'],
  [12_500, '1.3万'],
  [11_500, '1.1万'],
  [99_999_999, '10000.0万'],
  [100_000_000, '1.0亿'],
])('writes the score %i as %s', (score, text) => expect(scoreText(score)).toBe(text));

it.each([
  ['一二三四五六七八九十', '一二三四五六七八九十'],
  ['一二三四五六七八九十甲', '一二三四五六七八九十...'],
  ['abcdefghijklmnopqrstu', 'abcdefghijklmnopqrst...'],
  ['一二三四五六七八九😀😀', '一二三四五六七八九...'],
])('shortens the name %s to %s', (name, short) => expect(shortName(name)).toBe(short));

it('requests the first open period once, and shows tabs only if there are several', () => {
  open([1]);
  expect([asked(), panel.nodeTopTable.active, panel.btnCurTab.labels[0].text]).toEqual([
    [1],
    false,
    '本周排行',
  ]);
  answer(1, []);
  expect(shown()).toEqual([[], true]);
  panel.node.detach();
  open([0, 2]);
  expect([asked(), panel.periodTabs.tabs.map(({ node }) => node.active)]).toEqual([[0], [true, false, true]]);
});

it('stores the rankings of a period, and shows the current one whenever a period is chosen', () => {
  open([0, 1, 2]);
  answer(0, [row(1, 1)], [row(2, 1)]);
  panel.kindTabs.choose(panel.btnLastTab.tab);
  expect(shown()).toEqual([[2], false]);
  asked();
  panel.periodTabs.choose(panel.periodTabs.tabs[1]);
  expect([asked(), panel.kindTabs.chosen === panel.btnCurTab.tab]).toEqual([[1], true]);
  answer(1, [row(3, 1)], [], { ...row(7, 4), reward: { items: [{ item_id: 300, item_count: 1 }] } });
  const mine = () => [panel.labelMyRank.text, panel.labelMyScore.text, panel.labelMyReward.text];
  expect([shown(), mine()]).toEqual([
    [[3], false],
    ['4', '70', TDicDatdaManager.getInstance().getDicItemById(300)?.describe],
  ]);
  panel.periodTabs.choose(panel.periodTabs.tabs[0]);
  expect([asked(), shown(), mine()[0], panel.labelNoReward.active]).toEqual([
    [],
    [[1], false],
    '未上榜',
    true,
  ]);
});

it.each([KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, DuDoreingEvent.EVENT_NEW_DAY] as const)(
  'requests the ranking again after a reconnect and on a new day: event %i',
  (event) => {
    open([0]);
    asked();
    game.events.SendEvent(event);
    expect(asked()).toEqual([0]);
  },
);

it('waits for the ranking of the week, even if that of the day arrives again', () => {
  game.room = 1;
  open([0, 1, 2]);
  answer(0, [row(1, 1)]);
  panel.periodTabs.choose(panel.periodTabs.tabs[1]);
  answer(0, [row(9, 1)]);
  expect(shown()).toEqual([[1], false]);
  answer(1, [row(3, 1)]);
  expect(shown()).toEqual([[3], false]);
  panel.periodTabs.choose(panel.periodTabs.tabs[0]);
  expect(shown()).toEqual([[9], false]);
});

it('opens the next welcome window when the announcement is closed, but not if it leads to the ranking', () => {
  const poster = world.root
    .addChild(startPanel.build())
    .getComponent(DuDoreingWorldRankStartPanelLogic) as DuDoreingWorldRankStartPanelLogic;
  const order: string[] = [];
  const note = (event: EventId, name: string) =>
    game.events.AddListener((_event, ...[id]) => order.push(`${name} ${id ?? ''}`), event, name, order);
  note(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI, 'greet');
  note(KyEventType.EVENT_UI_REMOVE_VIEW, 'remove');
  note(KyEventType.EVENT_UI_SHOW_VIEW, 'show');
  const { FISHING_UITYPE_WORLD_RANK_START: POSTER, FISHING_UITYPE_WORLD_HEGEMONY_RANK: LIST } = KyUIIDDefine;
  poster.InitUIData(true);
  poster.onClickClose();
  world.step(0.2);
  poster.InitUIData();
  poster.onClickGoto();
  world.step(0.2);
  expect(order).toEqual(['greet ', `remove ${POSTER}`, `show ${LIST}`, `remove ${POSTER}`]);
});
