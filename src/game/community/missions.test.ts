import { beforeEach, describe, expect, it, vi } from 'vitest';
import missionTemplate from '../../../resources/prefab/FishingWorld/TWorldMissionNode.ts';
import { allTables } from '../../../rules/tables.ts';
import { touches, world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingUIHelper } from '../core/DuDoreingUIHelper.ts';
import { MissionSkipType } from '../data/MissionSkipType.ts';
import { openPanelGame } from '../widgets/testBench.ts';
import type { KyActiveMissionCell } from './KyActiveMissionCell.ts';
import { KyActiveMissionPanelLogic } from './KyActiveMissionPanelLogic.ts';

// showing a node in grey needs a graphics card, which fast tests don't have
vi.spyOn(DuDoreingUIHelper, 'SetNodeState').mockImplementation(() => {});

const [CLAIM, BOX, STATE] = [110137, 110138, 110139];
const [DAY, WEEK] = [1, 2];
const [MISSIONS, SHOP, REWARDS] = [36, 10042, 10001];

let game: ReturnType<typeof openPanelGame>;
let shown: unknown[][];
let removed: unknown[][];

beforeEach(() => {
  game = openPanelGame();
  login();
  shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  removed = game.hear(KyEventType.EVENT_UI_REMOVE_VIEW);
});

const done = (...ids: number[]) => ids.map((id) => ({ id, count: 1, reward: true }));
function login(day: object = {}, week: object = {}) {
  const task_info = { day_tasks: { dtype: DAY, ...day }, week_tasks: { dtype: WEEK, ...week } };
  game.login({ user_info: { task_info } });
}

function open() {
  const panel = world.root
    .addChild(missionTemplate.build())
    .getComponent(KyActiveMissionPanelLogic) as KyActiveMissionPanelLogic;
  panel.node.setPosition(375, 667);
  world.step(0.02);
  return panel;
}

/** Returns the cells in the order of their rows. */
const rows = (panel: KyActiveMissionPanelLogic) =>
  [...panel.tableView.cellArr].sort((one, other) => one.index - other.index) as KyActiveMissionCell[];
const textsOf = ({ title, progressLabel, progressBar }: KyActiveMissionCell) => [
  title.text,
  progressLabel.text,
  progressBar.progress,
];

describe('the boxes', () => {
  it('lie along the progress bar, and can be claimed, open or locked', () => {
    // these missions give 30 + 10 + 10 + 10 points
    login({ task_arr: done(109, 104, 105, 106), reward_points: [30] });
    const panel = open();
    expect(panel.boxItemArr.map(({ node }) => node.x)).toEqual([125, 250, 375, 500]);
    expect([panel.currentTotalPointLabel.text, panel.progressBar.progress]).toEqual(['60', 0.5]);

    panel.HandleClickBox(null, '1');
    expect(game.sent).toEqual([BOX]);
    panel.HandleClickBox(null, '0');
    expect([panel.rewardBgNode.active, panel.rewardItemNodeArr[0].gotStatusSpr?.active]).toEqual([
      true,
      true,
    ]);
    panel.HandleClickBox(null, 3);
    expect(panel.rewardItemNodeArr.map((reward) => reward.gotStatusSpr?.active)).toEqual([false, false]);
    // further to the right, the bubble would reach beyond the edge of the screen
    expect(panel.rewardBgNode.x).toBe(200);
    world.step(1.9);
    expect(panel.rewardBgNode.active).toBe(true);
    world.step(0.2);
    expect([panel.rewardBgNode.active, game.sent]).toEqual([false, [BOX]]);
  });

  it('add their rewards to the data of the player before showing them, and open only once', () => {
    login({ task_arr: done(109) });
    const panel = open();
    const items = [{ item_id: 5, item_count: 1000 }];
    const told = game.hear(KyEventType.EVENT_MONEY_DATA_CAHNGE);
    game.receive(BOX, 'PBCsGameTaskRewardResMsg', { points: 30, task_d_type: DAY, items });
    expect([shown[0], told]).toEqual([[REWARDS, { rewardTypeArr: [5], rewardNumArr: [1000] }], []]);
    panel.HandleClickBox(null, '0');
    expect(game.sent).toEqual([]);
  });
});

it('lets points fly from the row of a claimed mission, which moves to the end in the next frame', () => {
  const panel = open();
  const [first] = rows(panel);
  const [{ name, points }] = allTables().task.day_task.task;
  expect(textsOf(first)).toEqual([name, '1/1', 1]);
  first.HandleClickBtn();
  expect(game.sent).toEqual([CLAIM]);
  const flights = game.hear(DuDoreingEvent.EVENT_WORLD_SHOW_ITEM_DROP_ITEM);
  game.receive(CLAIM, 'PBCsGameTaskPointResMsg', { task_id: 101, task_d_type: DAY });
  const icon = first.activeNum.node.parent?.toWorld({ x: 0, y: 0 });
  expect(flights).toEqual([[199999, icon]]);
  expect([panel.currentTotalPointLabel.text, rows(panel)[0].title.text]).toEqual([`${points}`, name]);
  // a second tap, before the row moves, does nothing
  first.HandleClickBtn();
  expect(game.sent).toEqual([CLAIM]);
  world.step(0.02);
  panel.KyOnUpdate();
  expect(rows(panel)[0].title.text).not.toBe(name);
});

it('ignores rapid taps on the next mission after claiming missions in the same spot', () => {
  login({ task_arr: [102, 103].map((id) => ({ id, count: 1e9 })) });
  const panel = open();
  const spot = rows(panel)[1].goOrGetBtnNode.toWorld({ x: 0, y: 0 });
  const tap = () => {
    touches.down(1, spot.x, spot.y);
    touches.up(1, spot.x, spot.y);
    return [game.sent.splice(0), removed.splice(0)];
  };
  for (const _mission of [1, 2]) {
    const { id } = rows(panel)[1].cellData;
    expect(tap()).toEqual([[CLAIM], []]);
    game.receive(CLAIM, 'PBCsGameTaskPointResMsg', { task_id: id, task_d_type: DAY });
    panel.KyOnUpdate();
  }
  for (const second of ['00.0', '00.3', '00.6']) {
    game.setClock(`2024-03-20T10:00:${second}`);
    expect(tap()).toEqual([[], []]);
  }
  game.setClock('2024-03-20T10:00:01.1');
  expect(tap()).toEqual([[], [[MISSIONS]]]);
});

it('keeps the list when missions of the other period change', () => {
  const panel = open();
  panel.KyOnUpdate();
  const update_time = Date.parse('2024-03-20T02:00:00Z') / 1000;
  for (const [dtype, isMarked] of [
    [WEEK, false],
    [DAY, true],
  ] as const) {
    game.receive(STATE, 'PBCsGameTaskCompleteMsg', { dtype, update_time, task_arr: [] });
    expect(panel.needReloadTableView).toBe(isMarked);
  }
});

it('shows the time until missions are reset, and resets them then', () => {
  game.setClock('2024-03-18T10:20:00');
  login({ task_arr: [{ id: 102, count: 500 }] }, { task_arr: [{ id: 201, count: 700 }] });
  const panel = open();
  expect(panel.leftDayTimeLabel.text).toBe('13:40:00');
  panel.HandleClickButtomBtn(null as never, 'week');
  expect([panel.leftWeekTimeLabel.text, panel.leftDayTimeNode.active]).toEqual(['6天14小时后刷新', false]);

  game.setClock('2024-03-24T23:59:01');
  login({ task_arr: [{ id: 102, count: 500 }] }, { task_arr: [{ id: 201, count: 700 }] });
  panel.KyOnUpdate();
  expect([panel.leftDayTimeLabel.text, panel.leftDayTimeNode.active]).toEqual(['00:00:59', true]);
  const progress = () =>
    panel.tableView.itemData.map((mission) => (mission as { progress: number }).progress);
  expect(Math.max(...progress())).toBe(700);
  game.setClock('2024-03-25T00:00:00');
  panel.KyOnUpdate();
  expect([Math.max(...progress()), panel.leftWeekTimeLabel.text]).toEqual([0, '6天24小时后刷新']);
});

it('counts the time online correctly after a minute without frames', () => {
  login({ task_arr: [{ id: 107, count: 120 }] });
  const panel = open();
  const name = allTables().task.day_task.task.find(({ id }) => id === 107)?.name;
  const cruise = () => rows(panel).find(({ title }) => title.text === name) as KyActiveMissionCell;
  expect(textsOf(cruise())).toEqual([name, '120/600', 0.2]);
  game.setClock('2024-03-20T10:01:00');
  cruise().update();
  expect(cruise().progressLabel.text).toBe('180/600');
  game.setClock('2024-03-20T10:30:00');
  cruise().update();
  cruise().HandleClickBtn();
  expect([cruise().progressLabel.text, game.sent]).toEqual(['600/600', [CLAIM]]);
});

it.each([
  [MissionSkipType.ROOM, [[MISSIONS]], [[5]], []],
  [MissionSkipType.PREFERENTIAL, [[MISSIONS]], [[10051]], []],
  [MissionSkipType.SHOP, [[MISSIONS]], [], ['暂未开启、敬请期待']],
  [7 as MissionSkipType, [], [], []],
])('opens the panel where a mission of type %i is done', (way, closes, opens, toasts) => {
  Ky.KyGameWorld.GetUIComponent().CanShowUI = (panel) => panel !== SHOP;
  rows(open())[0].GoFinishMission(way);
  expect([removed, shown, game.toasts]).toEqual([closes, opens, toasts]);
});
