import { beforeEach, expect, it, vi } from 'vitest';
import boxTemplate from '../../../resources/prefab/FishingCommon/fishing_commonBox_panel.ts';
import noticeTemplate from '../../../resources/prefab/FishingWorld/fishing_common_notice_panel.ts';
import { Button, escapeMarkup, type SceneNode, setHost, type Template, world } from '../../engine/index.ts';
import { KyEventComponent } from '../../framework/events/KyEventComponent.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIComponent } from '../../framework/panels/KyUIComponent.ts';
import { KyUIFactory } from '../../framework/panels/KyUIFactory.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIRoot } from '../../framework/panels/KyUIRoot.ts';
import { TsBridgeLogic } from '../../platform/TsBridgeLogic.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { attachPanels } from './attachPanels.ts';
import './DuDoreingCommonBox.ts';
import { DuDoreingCommonBoxLogic } from './DuDoreingCommonBoxLogic.ts';
import { DuDoreingCommonTips } from './DuDoreingCommonTips.ts';
import { DuDoreingCommonTipsLogic } from './DuDoreingCommonTipsLogic.ts';
import { DuDoreingMaskLogic } from './DuDoreingMaskLogic.ts';
import { FishingNetMask } from './FishingNetMask.ts';
import { type Announcement, KyUICommonNoticeLogic } from './KyUICommonNoticeLogic.ts';
import { KyUICommonServerLogic } from './KyUICommonServerLogic.ts';

const events = new KyEventComponent();
let panels: KyUIComponent;
const closeSocket = vi.fn();
const click = vi.fn();
const templates: Record<string, Template> = {
  fishing_commonBox_panel: boxTemplate,
  fishing_common_notice_panel: noticeTemplate,
};

beforeEach(() => {
  world.root.destroyAllChildren();
  KyUIRoot.ReleaseUIAnchor();
  KyAppDefine.fixResolutionSize = { width: 750, height: 1334 };
  events.InitEventComponent();
  Ky.KyGameWorld = {
    GetEventComponent: () => events,
    GetAudioComponent: () => ({ PlayBtnClickEffect: click }),
    GetNetWorkComponent: () => ({ GetChannel: () => ({ CloseSocket: closeSocket }) }),
    GetResourceComponent: () => ({
      HasPrefab: () => true,
      mapPrefabRes: { get: () => ({ GetPrefab: () => ({}) }) },
      LoadPrefabModuleByName: (name: string, callback: (template: Template) => void) =>
        callback(templates[name]),
      ReleasePrefabModuleByUIID() {},
    }),
  } as unknown as typeof Ky.KyGameWorld;
  panels = new KyUIComponent();
  panels.InitUIComponent(new KyUIFactory());
  attachPanels(world.root);
  closeSocket.mockClear();
  click.mockClear();
});

/** Lets some seconds pass in the game, in steps of a hundredth of a second. */
function pass(seconds: number) {
  for (let i = 0; i < Math.round(seconds * 100); i++) {
    world.step(0.01);
    panels.OnUpdate(0.01);
    events.OnUpdate(0.01);
  }
}

// message box

const box = () =>
  panels.mapUILogic.get(KyUIIDDefine.FISHING_UITYPE_COMMON_COMMONBOX)?.getComponent(DuDoreingCommonBoxLogic);

/** Returns the captions of the visible buttons, from left to right. */
function buttons() {
  const { menuOK, okBtnLabel, menuCancel, cancelBtnLabel, menuClose } = box() as DuDoreingCommonBoxLogic;
  const all: [SceneNode, string][] = [
    [menuOK.node, okBtnLabel.text],
    [menuCancel.node, cancelBtnLabel.text],
    [menuClose.node, 'close'],
  ];
  const shown = all.filter(([node]) => node.active).sort(([a], [b]) => a.x - b.x);
  return shown.map(([node, text]) => `${text.replace(/<.?b>/g, '')}${node.x === 0 ? ' in the middle' : ''}`);
}

it('shows the requested buttons each time the message box is opened', () => {
  const show = Ky.KyUIWorldShowCommonPopBox;
  show('text');
  expect(buttons()).toEqual(['确定 in the middle']);
  show('text', null, 2);
  expect(buttons()).toEqual(['取消', '确定']);
  show('text', null, () => {}, null, '返回大厅', '继续游戏');
  expect(buttons()).toEqual(['继续游戏', '返回大厅']);
  show('text', null, () => {}, null, '退出房间', '返回大厅');
  expect(buttons()).toEqual(['返回大厅', '退出房间', 'close']);
  show('text', null, 1);
  expect(buttons()).toEqual(['确定 in the middle']);
  expect(panels.GetUIViewSize()).toBe(1);
});

it('calls the callback of the tapped button once, and keeps a box that the callback opens', () => {
  const answers: string[] = [];
  const ask = (name: string, ok = () => {}) =>
    Ky.KyUIWorldShowCommonPopBox(
      name,
      () => {
        answers.push(`${name} ok`);
        ok();
      },
      () => answers.push(`${name} cancel`),
    );
  const press = (name: 'menuOK' | 'menuCancel') => box()?.[name].click();

  ask('first', () => ask('second'));
  press('menuOK');
  expect(box()?.labelTextContent.text).toBe('<b>second</b>');
  press('menuCancel');
  // a box that is closing ignores taps, and the next message opens a new box
  press('menuOK');
  const closing = box();
  ask('late');
  expect([box() === closing, box()?.labelTextContent.text]).toEqual([false, '<b>late</b>']);
  expect(DuDoreingCommonTips.toastY).toBeGreaterThan(0);
  press('menuCancel');
  pass(0.2);
  expect(box()).toBeUndefined();
  expect(answers.splice(0)).toEqual(['first ok', 'second cancel', 'late cancel']);

  // the close button of this box calls neither callback
  Ky.KyUIWorldShowCommonPopBox(
    'leave?',
    () => answers.push('left'),
    () => answers.push('hall'),
    null,
    '退出房间',
  );
  box()?.menuClose.click();
  ask('third');
  events.SendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
  expect(box()).toBeUndefined();
  expect(answers).toEqual([]);
});

it('confirms a message box when its countdown ends, but not the next one', () => {
  const confirmed = vi.fn();
  Ky.KyUIWorldShowCommonPopBox('text', confirmed, 1, 5);
  pass(3.05);
  expect(box()?.labelLeftTime.text).toBe('(2秒后自动关闭)');
  Ky.KyUIWorldShowCommonPopBox('text', confirmed);
  pass(6);
  expect(confirmed).not.toHaveBeenCalled();
  Ky.KyUIWorldShowCommonPopBox('text', confirmed, 1, 5);
  pass(5.25);
  expect(box()).toBeUndefined();
  expect([confirmed, click].map((spy) => spy.mock.calls.length)).toEqual([1, 1]);
});

// toast

it('shows a new toast for the full time, and makes it as wide as its text', () => {
  const toast = DuDoreingCommonTips.tipsNode as SceneNode;
  const logic = toast.getComponent(DuDoreingCommonTipsLogic) as DuDoreingCommonTipsLogic;
  Ky.KyUIWorldShowCommonTips('敬请期待');
  expect(logic.sprTipsBg.node.width).toBe(550);
  pass(1);
  const long = `<color=#ff0000>${'云'.repeat(20)}`;
  Ky.KyUIWorldShowCommonTips(escapeMarkup(long));
  expect(logic.sprTipsBg.node.width).toBe(logic.labelTipsWorld.node.width + 100);
  Ky.KyUIWorldShowCommonTips('子弹数量已达到上限', true);
  expect(logic.labelTipsWorld.text).toContain('云');
  pass(2.6);
  expect(toast.active).toBe(true);
  pass(0.12);
  expect(toast.active).toBe(false);
  Ky.KyUIWorldShowCommonTips('子弹数量已达到上限', true);
  expect([toast.active, toast.y]).toEqual([true, 0]);
});

it('keeps toast and message box apart, no matter which appears first', () => {
  const toast = DuDoreingCommonTips.tipsNode as SceneNode;
  const clearance = () => toast.y - (box()?.frame.height ?? 0) / 2;
  Ky.KyUIWorldShowCommonTips('金币不足');
  Ky.KyUIWorldShowCommonPopBox('进入房间失败');
  expect(clearance()).toBeGreaterThan(80);
  Ky.KyUIWorldShowCommonTips('金币不足');
  expect(clearance()).toBeGreaterThan(80);
  // the box is about to close, so the toast doesn't have to avoid it
  Ky.KyUIWorldShowCommonPopBox('要下单吗', () => Ky.KyUIWorldShowCommonTips('金币不足'));
  box()?.menuOK.click();
  expect(toast.y).toBe(0);
  pass(0.1);
});

// waiting mask

const layer = () => FishingNetMask.sceneMaskLayer as SceneNode;
const maskShows = () => {
  const { sprWaitWheel, sprTips } = layer().getComponent(DuDoreingMaskLogic) as DuDoreingMaskLogic;
  if (!layer().active) return 'nothing';
  return sprWaitWheel.active ? 'wheel' : sprTips.active ? 'tip' : 'blocker';
};

it.each([
  ['busy', [true, false], 0.3, 'wheel'],
  ['plain', [false, false], 2, 'wheel'],
  ['panel', [false, true], 10, 'tip'],
] as const)('shows that the player has to wait: %s', (key, [busy, panel], seconds, shown) => {
  FishingNetMask.ShowMask(key, busy, panel);
  pass(seconds - 0.02);
  expect(maskShows()).toBe('blocker');
  pass(0.04);
  expect(maskShows()).toBe(shown);
  FishingNetMask.HideMask(key);
  expect(maskShows()).toBe('nothing');
});

it('fades the wheel in, and keeps it when another request starts', () => {
  const { sprWaitWheel: wheel } = layer().getComponent(DuDoreingMaskLogic) as DuDoreingMaskLogic;
  FishingNetMask.ShowMask('a', true);
  pass(0.1);
  FishingNetMask.ShowMask('b', true);
  let last = 0;
  for (const seconds of [0.22, 0.07, 0.04, 0.07, 0.1]) {
    pass(seconds);
    expect(wheel.opacity).toBeGreaterThan(last);
    last = wheel.opacity;
  }
  expect(last).toBe(255);
  FishingNetMask.RemoveMask();
});

it('shows only the wheel for a mask without a key', () => {
  FishingNetMask.ShowRoomShotMask();
  const { sprWaitWheel, sprTips } = layer().getComponent(DuDoreingMaskLogic) as DuDoreingMaskLogic;
  expect([sprWaitWheel.active, sprTips.active]).toEqual([true, false]);
  FishingNetMask.RemoveMask();
});

it('keeps the mask while any request waits, but at most 15 s after the last one started', () => {
  FishingNetMask.ShowMask('a', true);
  FishingNetMask.ShowMask('a', true);
  FishingNetMask.ShowMask('b', true);
  for (const key of ['a', 'b', 'b', 'c']) FishingNetMask.HideMask(key);
  expect(layer().active).toBe(true);
  FishingNetMask.HideMask('a');
  expect(layer().active).toBe(false);

  FishingNetMask.ShowMask('a');
  pass(10);
  FishingNetMask.ShowMask('b');
  FishingNetMask.HideMask('b');
  pass(14.9);
  expect(layer().active).toBe(true);
  pass(0.2);
  expect(layer().active).toBe(false);
  FishingNetMask.HideMask('a');
  FishingNetMask.ShowMask('fishing_login_panel');
  pass(20);
  expect(layer().active).toBe(true);
  expect(closeSocket).toHaveBeenCalledTimes(1);

  // `RemoveMask` also ends all earlier requests to show the mask
  FishingNetMask.RemoveMask();
  FishingNetMask.ShowRoomShotMask();
  FishingNetMask.HideRoomShotMask();
  expect(layer().active).toBe(false);
});

// notice

const notice = () =>
  panels.mapUILogic
    .get(KyUIIDDefine.FISHING_UITYPE_COMMON_NOTICE)
    ?.getComponent(KyUICommonNoticeLogic) as KyUICommonNoticeLogic;
const showNotice = (...data: [notice: Announcement, stays: boolean]) =>
  events.SendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_NOTICE, data);

it.each([
  ['云'.repeat(50), [21, 21, 8]],
  [`${'a'.repeat(40)}云霄`, [41, 1]],
  ['云'.repeat(21), [21]],
  // no punctuation mark at the start of a row
  [`${'云'.repeat(21)}。`, [20, 2]],
  [`${'云'.repeat(20)}🎉云`, [20, 3]],
  ['云\r\n\r\n霄\n猎', [1, 0, 3]],
])('splits a notice into rows: %j', (text, lengths) => {
  showNotice({ title: '公告', text }, false);
  expect(notice().tableView.itemData.map((row) => (row as string).length)).toEqual(lengths);
});

it('shows the close button of a maintenance notice only when maintenance is over', () => {
  let now = 1_000_000;
  setHost({ now: () => now });
  const record = { title: '维护', text: '', atype: 0, write_time: 900, end_time: 1010 };
  const canClose = () => notice().closeBtn.node.active;
  for (const stays of [true, false]) {
    now = 1_000_000;
    showNotice(record, stays);
    pass(0.05);
    expect(canClose()).toBe(false);
    now += 11_000;
    pass(0.05);
    expect(canClose()).toBe(true);
  }
  showNotice({ ...record, atype: 1 }, true);
  expect(canClose()).toBe(false);
  showNotice({ title: '协议', text: '' }, false);
  expect(canClose()).toBe(true);
  notice().closeBtn.getComponent(Button)?.click();
  pass(0.2);
  expect(panels.GetUIViewSize()).toBe(0);
  setHost();
});

it('tells the customer service the id of the player', () => {
  const open = vi.spyOn(TsBridgeLogic, 'openCustomerService');
  vi.spyOn(TPlayerInfo, 'getInstance').mockReturnValue({ getPlayerVo: () => ({ uid: 7 }) } as never);
  new KyUICommonServerLogic().OnClickGotoServer();
  expect(open).toHaveBeenCalledWith(7);
});
