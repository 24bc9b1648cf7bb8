import { beforeEach, describe, expect, it, vi } from 'vitest';
import addressConfirmTemplate from '../../../resources/prefab/FishingWorld/TExchangeAddressConfirmNode.ts';
import addressTemplate from '../../../resources/prefab/FishingWorld/TExchangeAddressNode.ts';
import confirmTemplate from '../../../resources/prefab/FishingWorld/TExchangeConfirmNode.ts';
import detailsTemplate from '../../../resources/prefab/FishingWorld/TExchangeItemDetailsNode.ts';
import exchangeTemplate from '../../../resources/prefab/FishingWorld/TExchangeNode.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import type { PBExchangeRecord } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { openPanel, openPanelGame } from '../widgets/testBench.ts';
import type { ExchangeOffer } from './ExchangeOffer.ts';
import { recordTexts } from './ExchangeRecordRow.ts';
import { priceText } from './prices.ts';
import { TExchangeAddressConfirmLogic } from './TExchangeAddressConfirmLogic.ts';
import { TExchangeAddressLogic } from './TExchangeAddressLogic.ts';
import { TExchangeConfirmLogic } from './TExchangeConfirmLogic.ts';
import { TExchangeItemCellLogic } from './TExchangeItemCellLogic.ts';
import { TExchangeItemDetailsPanel } from './TExchangeItemDetailsPanel.ts';
import { TExchangePanel } from './TExchangePanel.ts';

const log = (['log', 'warn', 'error'] as const).map((level) =>
  vi.spyOn(console, level).mockImplementation(() => {}),
);

const [EXCHANGE, SAVE, ADDRESS, OFFERS] = [110050, 110052, 110053, 110109] as const;
const [BILL, TICKET, DRAGON] = [3, 4, 43];
const HOME = { name: '李雷', phone: '13800138000', address: 'A&B' };

let game: ReturnType<typeof openPanelGame>;
let shown: unknown[][];

beforeEach(() => {
  game = openPanelGame();
  TPlayerInfo.getInstance().setExchangeAddressInfo(null);
  login({ [TICKET]: 25_000 });
  shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
});

function login(counts: Record<number, number>, uid = 7) {
  const items = Object.entries(counts).map(([id, count]) => ({ item_id: Number(id), count }));
  game.login({ user_info: { uid }, player_item_info: { items } });
}
const nameOf = (item: number) => TDicDatdaManager.getInstance().getDicItemById(item)?.name;
const costOf = (id: number) =>
  TDicDatdaManager.getInstance().getDicExchangeVoById(id)?.need_items[0].item_count ?? 0;
const offer = (exchange_id: number, left_count = -1, personal_left_count = -1) => ({
  exchange_id,
  left_count,
  personal_left_count,
  dicVo: TDicDatdaManager.getInstance().getDicExchangeVoById(exchange_id),
});
const answer = (ids = [106, 101, 107, 302, 301, 401, 999], exchange_json_data = '') =>
  game.receive(OFFERS, 'PBCsGameExchangeConfigResMsg', {
    exchange_json_data,
    items: ids.map((id) => ({ exchange_id: id, left_count: id === 106 ? 0 : -1, personal_left_count: -1 })),
  });

describe('the exchange', () => {
  const cells = ({ scrollView }: TExchangePanel) => {
    const found: TExchangeItemCellLogic[] = [];
    scrollView.content.forEach((node) => {
      const cell = node.getComponent(TExchangeItemCellLogic);
      if (cell && node.active) found.push(cell);
    });
    return found;
  };
  const ids = (panel: TExchangePanel) => cells(panel).map((cell) => cell.offer?.exchange_id);

  it('lists the prizes of each currency, and shows the currency in the top bar', () => {
    const bar = game.hear(KyEventType.EVENT_TOP_PROPERTY_CAHNGE);
    const panel = openPanel(exchangeTemplate, TExchangePanel);
    answer();
    expect([ids(panel), bar]).toEqual([[101, 106], []]);
    expect(cells(panel).map(({ exchangeButton }) => exchangeButton.interactable)).toEqual([true, false]);
    for (const tab of ['2', '2', '3']) panel.onTabMenuClickHandler(null, tab);
    expect([ids(panel), bar]).toEqual([[401], [[DRAGON], [BILL]]]);
    panel.onClickHandler(null, 'close');
    expect(bar.at(-1)).toEqual([TICKET]);
  });

  it.each([[[43, true]], [[42, true]]])('shows the dragon coins after each response, given %j', (data) => {
    const goesOn = game.hear(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
    const panel = openPanel(exchangeTemplate, TExchangePanel, data);
    answer();
    expect(ids(panel)).toEqual([301, 302]);
    panel.onTabMenuClickHandler(null, '1');
    answer();
    expect([panel.currentTabIndex, ids(panel)]).toEqual([2, [301, 302]]);
    panel.onClickHandler(null, 'close');
    expect(goesOn).toHaveLength(1);
  });

  it('uses new rows from the server, and ignores unreadable ones', () => {
    const panel = openPanel(exchangeTemplate, TExchangePanel);
    const row = { ...TDicDatdaManager.getInstance().getDicExchangeVoById(101), name: 'new' };
    answer([101], JSON.stringify([row]));
    expect(cells(panel)[0].titleLabel.text).toBe('new');
    answer([106], '{"secret": ');
    expect(ids(panel)).toEqual([106]);
    expect(JSON.stringify(log.flatMap(({ mock }) => mock.calls))).not.toContain('secret');
  });

  it('forgets the address when another player logs in', () => {
    openPanel(exchangeTemplate, TExchangePanel);
    game.receive(ADDRESS, 'PbCsGameExchangeGetInfoResMsg', { address: HOME });
    login({});
    expect(TPlayerInfo.getInstance().getExchangeAddressInfo()).toEqual(HOME);
    login({}, 8);
    expect(TPlayerInfo.getInstance().getExchangeAddressInfo()).toBeNull();
  });
});

describe('the details', () => {
  const show = (...data: Parameters<typeof offer>) =>
    openPanel(detailsTemplate, TExchangeItemDetailsPanel, offer(...data));
  const step = (panel: TExchangeItemDetailsPanel, ...buttons: string[]) =>
    buttons.map((button) => {
      panel.onPreAndLastHandler(null, button);
      return panel.exChangeNum;
    });

  it('limit the quantity to the number that the player can pay for and may get', () => {
    login({ [TICKET]: 2.5 * costOf(101) });
    const panel = show(101);
    expect([step(panel, 'add', 'add', 'pre'), game.toasts]).toEqual([[2, 1, 2], []]);
    expect(panel.priceSlots[0].label.text).toBe(`${2 * costOf(101)}`);
    login({ [TICKET]: 1_000_000 });
    expect(step(show(102, -1, 3), 'pre')).toEqual([3]);
    expect([step(show(102, -1, 0), 'pre', 'add'), show(102, -1, 0).exchangeButton.interactable]).toEqual([
      [0, 1],
      false,
    ]);
    login({ [TICKET]: costOf(101) });
    expect([step(show(101), 'add', 'pre'), game.toasts.length]).toEqual([[1, 1], 2]);
  });

  it('explain why an exchange is refused, and ask for an address before deliveries', () => {
    login({ [TICKET]: costOf(101) - 1 });
    show(101).onClickHandler(null, 'exchange');
    expect(game.toasts).toEqual(['购买资源不足！']);
    login({ [TICKET]: 1_000_000 });
    const panel = show(103, 2);
    step(panel, 'add', 'add');
    panel.onClickHandler(null, 'exchange');
    expect(game.boxes.at(-1)).toMatch(/2$/);
    show(103).onClickHandler(null, 'exchange');
    expect(shown.at(-1)).toEqual([10037]);
    TPlayerInfo.getInstance().setExchangeAddressInfo(HOME);
    show(103).onClickHandler(null, 'exchange');
    expect(shown.at(-1)?.[0]).toBe(10040);
  });
});

describe('the confirmation', () => {
  const show = (id: number, count: number) =>
    openPanel(confirmTemplate, TExchangeConfirmLogic, { itemData: offer(id) as ExchangeOffer, count });

  it('shows the price, the prize and the phone number', () => {
    TPlayerInfo.getInstance().setExchangeAddressInfo({ ...HOME, phone: '<b>1' });
    const text = show(102, 1).contentLabel.text;
    expect(text).toContain(`${costOf(102)}${nameOf(TICKET)}`);
    expect(text).toContain('<br/><b>到手机号：&lt;b&gt;1</b>');
    const cost = ((2 * costOf(401)) / 10_000).toFixed(1);
    const prize = TDicDatdaManager.getInstance().getDicExchangeVoById(401)?.name;
    expect(show(401, 2).contentLabel.text).toContain(
      `${cost}${nameOf(BILL)}</c>兑换<color=#fff046>${prize}*2</c></b><br/>`,
    );
  });

  it('waits for the response, and closes when the connection is lost', () => {
    const removed = game.hear(KyEventType.EVENT_UI_REMOVE_VIEW);
    show(101, 1).onClickHandler(null, 'ok');
    expect([game.sent.at(-1), game.masks.size]).toEqual([EXCHANGE, 1]);
    game.events.SendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
    expect(removed).toEqual([[10040]]);
    game.receive(EXCHANGE, 'PbCsGameExchangeByLotteryResMsg', { exchange_id: 101, quantity: 1 });
    expect([game.toasts, game.masks.size, game.sent.at(-1)]).toEqual([
      [`成功兑换${nameOf(12)}*1`],
      0,
      OFFERS,
    ]);
  });
});

describe('the address', () => {
  it.each([
    ['', '', '', '姓名不能为空'],
    ['李', '', '', '请输入正确的姓名！'],
    ['Li Lei', '', '', '请输入正确的姓名！'],
    ['李·雷', '', '', '请输入正确的姓名！'],
    ['李雷', '', '', '手机号不能为空'],
    ['李雷', '12800138000', '', '请输入正确的手机号'],
    ['李雷', '138 00138000', '', '请输入正确的手机号'],
    ['李雷', '13800138000', '', '地址不能为空'],
  ])('"%s", "%s", "%s": %s', (name, phone, address, toast) => {
    const form = openPanel(addressTemplate, TExchangeAddressLogic);
    Object.assign(form.nameEditBox, { text: name });
    Object.assign(form.phoneEditBox, { text: phone });
    Object.assign(form.addressEditBox, { text: address });
    form.onClickHandler(null, 'ok');
    expect([game.toasts, shown]).toEqual([[toast], []]);
  });

  it('is shown as typed, sent once, and requested again when it is saved', () => {
    openPanel(addressTemplate, TExchangeAddressLogic);
    const panel = openPanel(addressConfirmTemplate, TExchangeAddressConfirmLogic, HOME);
    expect(panel.addressLabel.text).toBe('<b>A&amp;B</b>');
    panel.onClickHandler(null, 'send');
    expect([game.sent.at(-1), game.masks.size]).toEqual([SAVE, 1]);
    game.receive(SAVE, 'PbCsGameExchangeAddInfoResMsg', {});
    expect([game.sent.at(-1), game.masks.size, game.toasts]).toEqual([ADDRESS, 0, ['地址提交成功！']]);
  });
});

it.each([
  [401, [{ item_id: BILL, item_count: 500_000 }], '50.0*'],
  [101, [{ item_id: TICKET, item_count: 15_000 }], '15000*'],
  [101, [{ item_id: 42, item_count: 15_000 }], '1.5万*'],
  [101, [{ item_id: 42, item_count: 10_000 }], '10000*'],
  [999, [{ item_id: TICKET, item_count: 1 }], ''],
])('writes the price of a past exchange: %i for %j', (exchange_id, need_items, cost) => {
  const create_timestamp = Date.parse('2024-03-17T13:20:00+08:00') / 1000;
  const record: PBExchangeRecord = { create_timestamp, exchange_id, item_id: 0, quantity: 1, need_items };
  expect(recordTexts(record)).toMatchObject({
    time: '03/17 13:20',
    cost: cost && `${cost}${nameOf(need_items[0].item_id)}`,
  });
});

it.each([
  [500_000, 1, '50'],
  [15_000, 3, '4.5'],
])('writes phone credit of %i times %i as %s yuan', (item_count, quantity, text) =>
  expect(priceText({ item_id: BILL, item_count }, quantity)).toBe(text),
);
