import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Blocker, SceneNode, setHost, type Template, world } from '../../engine/index.ts';
import { KyEventComponent } from '../events/KyEventComponent.ts';
import { KyEventType } from '../events/KyEventType.ts';
import { Ky } from '../Ky.ts';
import { KyUIAnchor } from './KyUIAnchor.ts';
import { KyUIComponent } from './KyUIComponent.ts';
import { KyUIFactory } from './KyUIFactory.ts';
import { KyUIIDDefine } from './KyUIIDDefine.ts';
import { KyUILogic } from './KyUILogic.ts';
import { KyUIRoot } from './KyUIRoot.ts';
import { KyUIViewType } from './KyUIViewType.ts';
import type { ShownPanel } from './ShownPanel.ts';

const { FISHING_UITYPE_COMMON_BAG: BAG, FISHING_UITYPE_VIP_INFO: VIP } = KyUIIDDefine;
const { FISHING_UITYPE_COMMON_SHOP: SHOP } = KyUIIDDefine;
const { EVENT_UI_SHOW_VIEW, EVENT_UI_HIDE_VIEW, EVENT_UI_REMOVE_VIEW } = KyEventType;

const events = new KyEventComponent();
let panels: KyUIComponent;
/** Log of the calls that the tests check. */
let log: string[];
let inOnLoad = () => {};
let zOrders: Partial<Record<KyUIIDDefine, [KyUIViewType, number]>>;
const taken = () => log.splice(0);

class Panel extends KyUILogic {
  override onLoad() {
    super.onLoad();
    log.push('load');
    inOnLoad();
  }
  override onEnable() {
    log.push('enable');
  }
  override InitUIData(data: unknown) {
    log.push(`data ${data}`);
  }
  override start() {
    log.push('start');
  }
  override ViewType() {
    const [type, zOrder] = zOrders[this.UIID as KyUIIDDefine] ?? [KyUIViewType.UI_VIEWTYPE_POPUP, 0];
    this.nZOrder = zOrder;
    return type;
  }
}

const templateOf = (id: KyUIIDDefine): Template => ({
  build() {
    const node = new SceneNode(KyUIIDDefine[id]);
    node.addComponent(Panel).UIID = id;
    node.addComponent(Blocker);
    return node;
  },
});

/** Functions that finish loading a template. The tests call them. */
let loads: (() => void)[];
let isLoaded: boolean;
const resources = {
  HasPrefab: (name: string) => name !== 'marqueeNode',
  mapPrefabRes: { get: () => ({ GetPrefab: () => (isLoaded ? {} : null) }) },
  LoadPrefabModuleByName(name: string, callback: (template: Template) => void) {
    const answer = () =>
      callback(templateOf({ TBagNode: BAG, TVipNode: VIP, TShopNode: SHOP }[name] as never));
    if (isLoaded) answer();
    else loads.push(answer);
  },
  CancelPrefab: (name: string) => log.push(`cancel ${name}`),
  ReleasePrefabModuleRes: (name: string) => log.push(`give back ${name}`),
  ReleasePrefabModuleByUIID: (id: KyUIIDDefine) => log.push(`release ${KyUIIDDefine[id]}`),
};

const show = (id: KyUIIDDefine, data?: unknown, close?: () => void) =>
  events.SendEvent(EVENT_UI_SHOW_VIEW, ...([id, data, close] as ShownPanel));
const hide = (id: KyUIIDDefine) => events.SendEvent(EVENT_UI_HIDE_VIEW, id);
const remove = (id: KyUIIDDefine) => events.SendEvent(EVENT_UI_REMOVE_VIEW, id);
const frame = () => {
  world.step(0.02);
  events.OnUpdate(0.01);
};

const error = vi.spyOn(console, 'error').mockImplementation(() => {});

beforeEach(() => {
  setHost();
  KyUIRoot.ReleaseUIAnchor();
  log = [];
  loads = [];
  zOrders = {};
  isLoaded = true;
  inOnLoad = () => {};
  events.InitEventComponent();
  Ky.KyGameWorld = {
    GetEventComponent: () => events,
    GetResourceComponent: () => resources,
  } as unknown as typeof Ky.KyGameWorld;
  Ky.FishingNetMask = {
    ShowMask: (key) => log.push(`mask ${key}`),
    HideMask: (key) => log.push(`unmask ${key}`),
    RemoveMask() {},
  };
  Ky.bInRoomLoading = false;
  panels = new KyUIComponent();
  panels.InitUIComponent(new KyUIFactory());
  KyUIRoot.AttachUIAnchor(world.root);
  error.mockClear();
});

it('calls the methods of a panel in order, and its close callback once', () => {
  const close = () => log.push('closed');
  show(BAG, 1, close);
  expect(taken()).toEqual(['load', 'enable', 'data 1']);
  frame();
  expect(taken()).toEqual(['start']);

  show(BAG, 2, close);
  expect(taken()).toEqual(['data 2']);
  hide(BAG);
  expect(taken()).toEqual(['closed']);
  show(BAG, 3);
  expect(taken()).toEqual(['data 3', 'enable']);
  expect([panels.GetUIViewSize(), panels.HasPopUp()]).toEqual([1, true]);

  hide(BAG);
  expect(panels.HasPopUp()).toBe(false);
  remove(BAG);
  frame();
  expect(taken()).toEqual(['release FISHING_UITYPE_COMMON_BAG']);
  hide(BAG);
  expect(error).toHaveBeenCalledTimes(1);

  // the panel is closed and opened again within one frame
  show(BAG);
  remove(BAG);
  show(BAG);
  frame();
  expect(panels.mapUILogic.get(BAG)?.isRunning).toBe(true);
});

describe('a panel that the player closes', () => {
  /** Opens the panel with a window that grows and shrinks. */
  function open() {
    show(BAG, 1, () => log.push('closed'));
    const panel = panels.mapUILogic.get(BAG)?.getComponent(Panel) as Panel;
    panel.scaleToShowPopUINode = panel.node.addChild(new SceneNode('window'));
    frame();
    log = [];
    return panel;
  }
  const pass = (seconds: number) => {
    for (let time = 0; time < seconds; time += 0.02) frame();
  };

  it('closes once even after several taps, and blocks touches until it is gone', () => {
    const panel = open();
    const after = vi.fn(() => remove(BAG));
    panel.DelayHideView(after);
    panel.DelayHideView(after);
    panel.close();
    pass(0.1);
    const cover = panel.node.children.at(-1);
    expect([cover?.getComponent(Blocker)?.life.shown, panels.IsOpen(BAG)]).toEqual([true, true]);
    pass(0.1);
    expect([after.mock.calls.length, panels.IsOpen(BAG)]).toEqual([1, false]);
  });

  it.each([
    ['is opened again', () => show(BAG, 2), ['load', 'enable', 'data 2'], true],
    ['is removed', () => remove(BAG), [], false],
    ['moves to another scene', () => KyUIRoot.DetachUIAnchor(), [], false],
  ])('is gone at once if it %s while closing', (_case, happen, told, isOpen) => {
    const panel = open();
    panel.close();
    frame();
    happen();
    expect([taken(), panel.isValid, panels.IsOpen(BAG)]).toEqual([told, false, isOpen]);
    pass(0.3);
    expect([log.includes('closed'), panels.IsOpen(BAG)]).toEqual([true, isOpen]);
  });

  it('can be shown again if it was only hidden', () => {
    const panel = open();
    panel.DelayHideView(() => hide(BAG));
    pass(0.2);
    show(BAG, 2);
    expect([panel.isValid, panel.isClosing, panel.node.children.length]).toEqual([true, false, 1]);
  });
});

it('opens one panel for several requests while its template loads, and blocks touches once', () => {
  isLoaded = false;
  show(BAG, 1, () => log.push('first'));
  show(BAG, 2, () => log.push('second'));
  expect(loads).toHaveLength(1);
  expect([panels.HasPopUp(), panels.IsCovered()]).toEqual([true, true]);
  loads[0]();
  expect(panels.IsCovered()).toBe(false);
  // if the callback is called a second time, the panel must not open again
  loads[0]();
  expect(taken()).toEqual(['mask TBagNode', 'unmask TBagNode', 'load', 'enable', 'data 2']);
  remove(BAG);
  frame();
  expect(taken()).toEqual(['second', 'release FISHING_UITYPE_COMMON_BAG']);

  Ky.bInRoomLoading = true;
  show(VIP);
  expect(taken()).toEqual([]);
});

it.each([
  ['removed', () => remove(BAG)],
  ['hidden', () => hide(BAG)],
  ['reset', () => panels.ResetUIManager()],
])('never shows a panel that was %s while it was loading', (_, leave) => {
  isLoaded = false;
  show(BAG);
  leave();
  expect(taken()).toEqual(['mask TBagNode', 'unmask TBagNode', 'cancel TBagNode']);
  // the template arrives twice after its request was canceled, but must be released only once
  loads[0]();
  loads[0]();
  expect(taken()).toEqual(['give back TBagNode']);
  expect(panels.GetUIViewSize()).toBe(0);
});

it('reports a panel as removed if a reconnect cancels its request, and can open it again', () => {
  isLoaded = false;
  show(BAG);
  const removed = vi.fn();
  events.AddListener(removed, KyEventType.EVENT_UI_REMOVE_VIEW, 'test', log);
  events.SendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
  expect(removed).toHaveBeenCalledExactlyOnceWith(KyEventType.EVENT_UI_REMOVE_VIEW, BAG);
  show(BAG);
  expect(loads).toHaveLength(2);
  loads[1]();
  expect(panels.GetUIViewSize()).toBe(1);
});

it('removes a panel that asks for its removal while it is built, once it is complete', () => {
  inOnLoad = () => remove(BAG);
  show(BAG, 1, () => log.push('closed'));
  frame();
  expect(taken()).toEqual(['load', 'enable', 'data 1', 'closed', 'release FISHING_UITYPE_COMMON_BAG']);
  expect(panels.GetUIViewSize()).toBe(0);
});

it.each(['onLoad', 'InitUIData'] as const)('removes a panel whose %s fails', (method) => {
  const broken = vi.spyOn(Panel.prototype, method).mockImplementationOnce(() => {
    throw new Error('broken');
  });
  const removed = vi.fn();
  events.AddListener(removed, EVENT_UI_REMOVE_VIEW, 'test', log);
  show(BAG, 1, () => log.push('closed'));
  expect(KyUIRoot.GetAnchor(KyUIAnchor.UI_ANCHOR_POPUP)?.children).toEqual([]);
  expect([removed.mock.calls.length, panels.GetUIViewSize()]).toEqual([1, 0]);
  frame();
  expect(taken().slice(-2)).toEqual(['closed', 'release FISHING_UITYPE_COMMON_BAG']);
  show(BAG);
  expect(panels.GetUIViewSize()).toBe(1);
  broken.mockRestore();
});

it('orders panels by layer, then z-order, then age', () => {
  zOrders = {
    [BAG]: [KyUIViewType.UI_VIEWTYPE_NORMAL, 9999],
    [VIP]: [KyUIViewType.UI_VIEWTYPE_POPUP, 4],
    [SHOP]: [KyUIViewType.UI_VIEWTYPE_POPUP, 4],
  };
  for (const id of [VIP, BAG, SHOP]) show(id);
  const namesOn = (layer: KyUIAnchor) => KyUIRoot.GetAnchor(layer)?.children.map((node) => node.name);
  expect(namesOn(KyUIAnchor.UI_ANCHOR_NORMAL)).toEqual(['FISHING_UITYPE_COMMON_BAG']);
  expect(namesOn(KyUIAnchor.UI_ANCHOR_POPUP)).toEqual([
    'FISHING_UITYPE_VIP_INFO',
    'FISHING_UITYPE_COMMON_SHOP',
  ]);
});

it('draws nothing below a full-screen panel', () => {
  zOrders = {
    [BAG]: [KyUIViewType.UI_VIEWTYPE_NORMAL, 9999],
    [SHOP]: [KyUIViewType.UI_VIEWTYPE_POPUP, 4],
    [VIP]: [KyUIViewType.UI_VIEWTYPE_POPUP, 5],
  };
  for (const id of [BAG, SHOP, VIP]) show(id);
  const covered = () => [BAG, SHOP, VIP].map((id) => panels.mapUILogic.get(id)?.covered);
  const shop = panels.mapUILogic.get(SHOP) as SceneNode;
  (shop.getComponent(KyUILogic) as KyUILogic).fullScreenBackground = shop.addChild(new SceneNode('ground'));
  panels.OnUpdate(0.02);
  expect(covered()).toEqual([true, false, false]);
  // the panels below are visible at once, without waiting for the next update
  events.SendEvent(EVENT_UI_HIDE_VIEW, SHOP);
  expect(covered()).toEqual([false, false, false]);
});

it('tells in advance which panels can open', () => {
  setHost({ system: 'ios' });
  show(SHOP);
  expect(panels.GetUIViewSize()).toBe(0);
  const ids = [BAG, SHOP, KyUIIDDefine.FISHING_UITYPE_COMMON_MARQUEE, KyUIIDDefine.FISHING_UITYPE_ROOM_BG];
  expect(ids.map((id) => panels.CanShowUI(id))).toEqual([true, false, false, false]);
});
