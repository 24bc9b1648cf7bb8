import { beforeEach, describe, expect, it, vi } from 'vitest';
import settingsTemplate from '../../../resources/prefab/FishingCommon/fishing_commonSetting_panel.ts';
import cellTemplate from '../../../resources/prefab/FishingWorld/TAnnouncementCell.ts';
import boardTemplate from '../../../resources/prefab/FishingWorld/TAnnouncementNode.ts';
import signTemplate from '../../../resources/prefab/FishingWorld/world_daily_sign_panel.ts';
import { type ComponentClass, type Template, touches, world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import type { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyAudioComponent } from '../../framework/sound/KyAudioComponent.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBSysAnnouncementItem } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { THallServerResponder } from '../messages/THallServerResponder.ts';
import { openGame } from '../messages/testBench.ts';
import { DuDoreingCommonSettingPanelLogic } from '../widgets/DuDoreingCommonSettingPanelLogic.ts';
import { TAnnouncementNodeLogic } from './TAnnouncementNodeLogic.ts';
import { WorldDailySignLogic } from './WorldDailySignLogic.ts';

for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});

const DAY = 86_400;
let game: ReturnType<typeof openGame>;
const audio = new KyAudioComponent();

beforeEach(() => {
  world.root.destroyAllChildren();
  KyAppDefine.fixResolutionSize = { width: 750, height: 1334 };
  game = openGame();
  Object.assign(Ky.KyGameWorld, {
    GetAudioComponent: () => audio,
    GetResourceComponent: () => ({
      LoadPrefabModuleByName: (_name: string, callback: (template: Template) => void) =>
        callback(cellTemplate),
      ReleasePrefabModuleRes() {},
      ReleasePrefabModuleByUIID() {},
    }),
  });
});

/** As the panel manager does it. */
function open<Logic extends KyUILogic>(template: Template, Kind: ComponentClass<Logic>, data?: unknown) {
  const panel = world.root.addChild(template.build()).getComponent(Kind) as Logic;
  panel.InitUIData(data);
  return panel;
}

describe('the daily sign-in', () => {
  const sign = (daily_sign_day: number, daily_sign_time: number) => {
    game.login({ user_info: { daily_sign_day, daily_sign_time } });
    return open(signTemplate, WorldDailySignLogic, true);
  };
  const stateOf = ({ gotMarkArr, canGetLight: light, signBtn }: WorldDailySignLogic) => [
    gotMarkArr.filter(({ active }) => active).length,
    light.active ? [light.x, light.y, light.width] : null,
    signBtn.interactable,
    signBtn.caption.text,
  ];
  const today = Date.parse('2024-03-20T00:00:00+08:00') / 1000;

  it.each([
    [0, 0, 0, [-231, 1.5, 214]],
    [6, today - 1, 6, [158, -224, 380]],
    [7, today, 7, null],
    [7, today - 1, 0, [-231, 1.5, 214]],
    [13, today - DAY, 6, [158, -224, 380]],
    [14, today + 60, 7, null],
  ])('after %i days, the last at %i, shows %i marks', (days, time, marks, light) => {
    const panel = sign(days, time);
    const isOpen = light !== null;
    expect(stateOf(panel)).toEqual([marks, light, isOpen, isOpen ? '签到领奖' : '已签到']);
    expect(TPlayerInfo.getInstance().getPlayerVo().daily_sign_day).toBe(marks);
  });

  it('gives the reward once the server does, even when the panel has closed', () => {
    const responder = new THallServerResponder();
    const panel = sign(6, today - DAY);
    const shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
    panel.HandleClickSign();
    const items = [
      { item_id: 5, item_count: 2500 },
      { item_id: 901, item_count: 2 },
    ];
    game.receive(ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, 'PBCsGameDailySignResMsg', { items });
    expect(stateOf(panel)).toEqual([7, null, false, '已签到']);
    const counts = () => [5, 901].map((id) => TPlayerInfo.getInstance().getCacheItemById(id)?.count);
    expect([counts(), shown]).toEqual([
      [7500, 2],
      [[10001, { rewardTypeArr: [5, 901], rewardNumArr: [2500, 2] }]],
    ]);
    panel.node.destroy();
    game.receive(ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, 'PBCsGameDailySignResMsg', { items });
    expect(counts()).toEqual([10_000, 4]);
    responder.removeListeners();
  });

  it('asks for the next pop-up only when the hall opened it, and once however often it is closed', () => {
    const asked = game.hear(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
    const removed = game.hear(KyEventType.EVENT_UI_REMOVE_VIEW);
    const panel = sign(0, 0);
    panel.HandleClickClose();
    expect(asked).toEqual([]);
    for (let i = 0; i < 20 && removed.length === 0; i++) world.step(0.02);
    expect([asked, removed]).toEqual([[[]], [[12]]]);
  });
});

describe('the announcement board', () => {
  const news = (id: number, level: number, text?: string) =>
    ({ id, level, atype: 1, title: `<color=#ff0000>${id}</color>`, text }) as PBSysAnnouncementItem;
  const show = (announcements: PBSysAnnouncementItem[], data: unknown = false) => {
    TPlayerInfo.getInstance().m_webAnnouncementsArr = announcements;
    const board = open(boardTemplate, TAnnouncementNodeLogic, data);
    world.step(0);
    return board;
  };

  it('lists the server’s announcements by level before the standing ones, the first one open', () => {
    const long = `${'长'.repeat(25)}\r\n${'a'.repeat(45)}\r\nx\ny`;
    const { cellArr, contentNode } = show([news(1, 3), news(2, 9, long)]);
    const titles = cellArr.map(({ titleLabel }) => titleLabel.text.replace(/<.*?>/g, ''));
    expect(titles).toEqual(['2', '1', '家长监护工程', '反作弊声明', '防骗声明', '防沉迷声明']);
    expect(cellArr.map(({ node }) => node.height)).toEqual([290, 96, 96, 96, 96, 96]);
    expect(contentNode.height).toBe(290 + 5 * 96 + 5 * 12);
    const rows = cellArr[0].tableView.itemData as string[];
    expect(rows.map((row) => row.length)).toEqual([20, 5, 40, 5, 3]);
    // nothing to open
    cellArr[1].OnTouchCell();
    expect([cellArr[1].node.height, cellArr[1].moreShowNode.active]).toEqual([96, false]);
  });

  it('opens and closes an announcement under a tap, but not under a drag', () => {
    world.root.setSize(750, 1334);
    const [, cell] = show([]).cellArr;
    const { x, y } = cell.node.toWorld({ x: 0, y: -48 });
    const heights = [4, 6].map((way) => {
      touches.down(1, x, y);
      touches.move(1, x, y + way);
      touches.up(1, x, y + (way === 6 ? 0 : way));
      return cell.node.height;
    });
    expect(heights).toEqual([290, 290]);
  });

  it('can’t be closed during a maintenance, and asks for the next pop-up once', () => {
    const asked = game.hear(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
    const board = show([], true);
    const canClose = () => [board.closeBtn.active, board.okBtn.active];
    expect(canClose()).toEqual([false, false]);
    game.events.SendEvent(DuDoreingEvent.EVENT_FISH_CHANGE_ANNOUNCEMENT_CLOSE_ENABLE, true);
    expect(canClose()).toEqual([true, true]);
    board.InitUIData([false, true]);
    board.InitUIData(false);
    for (const _button of ['cross', 'ok']) board.onClickHandler(null, 'close');
    expect(asked).toEqual([[]]);
  });
});

it('the settings are heard at once and kept on the device', () => {
  const calls: string[] = [];
  const note = (name: 'StopMusic' | 'PlayMusic') =>
    vi
      .spyOn(audio, name)
      .mockImplementation((...values: unknown[]) => void calls.push([name, ...values].join(' ')) as never);
  note('StopMusic');
  note('PlayMusic');
  const panel = open(settingsTemplate, DuDoreingCommonSettingPanelLogic);
  expect([panel.labelVersion.text, panel.musicChooseBgSpr.node.x]).toEqual(['<b>版本号:1.8.0.4</b>', 46]);
  panel.OnClickMusicBtn();
  expect([calls, audio.fMusicVolume, panel.musicChooseBgSpr.node.x]).toEqual([['StopMusic'], 0, -56]);
  panel.OnClickSoundBtn();
  expect([audio.fEffectVolume, audio.GetSoundEffectCanPlay(), audio.GetMusicCanPlay()]).toEqual([
    0,
    false,
    false,
  ]);
  panel.OnClickMusicBtn();
  expect([calls, audio.fMusicVolume]).toEqual([['StopMusic', 'StopMusic', 'PlayMusic zaderuve_lobby'], 1]);
});
