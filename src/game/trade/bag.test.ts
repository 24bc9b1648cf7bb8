import { beforeEach, describe, expect, it } from 'vitest';
import giveTemplate from '../../../resources/prefab/FishingWorld/TBagGiveItemNode.ts';
import infoTemplate from '../../../resources/prefab/FishingWorld/TBagItemInfoNode.ts';
import bagTemplate from '../../../resources/prefab/FishingWorld/TBagNode.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { THallServerResponder } from '../messages/THallServerResponder.ts';
import { openPanel, openPanelGame } from '../widgets/testBench.ts';
import { TBagGiveItemPanel } from './TBagGiveItemPanel.ts';
import { TBagItemInfoPanel } from './TBagItemInfoPanel.ts';
import { TBagPanel } from './TBagPanel.ts';

const [GIVE, LOOK_UP] = [110003, 110011] as const;
const [MISSILE, MAP, NEW_RAGE, RAGE, STORM] = [12, 44, 900, 901, 902];

let game: ReturnType<typeof openPanelGame>;
let shown: unknown[][];

beforeEach(() => {
  KyAppDefine.gameVerifyRelease = false;
  game = openPanelGame();
  shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
});

function login(counts: Record<number, number>, vip_level = 3) {
  const items = Object.entries(counts).map(([id, count]) => ({ item_id: Number(id), count }));
  game.login({ user_info: { vip_level }, player_item_info: { items } });
}
const openBag = () => openPanel(bagTemplate, TBagPanel);
const slots = ({ itemsArr }: TBagPanel) => itemsArr.map(({ item_id, count }) => [item_id, count]);

describe('the bag', () => {
  it.each([
    [
      'an empty bag',
      {},
      [
        [MISSILE, 0],
        [MAP, 0],
      ],
    ],
    [
      'both kinds of rage',
      { [NEW_RAGE]: 3, [RAGE]: 2 },
      [
        [MISSILE, 0],
        [RAGE, 5],
        [MAP, 0],
      ],
    ],
    [
      '2000 missiles',
      { [MISSILE]: 2000 },
      [
        [MISSILE, 999],
        [MISSILE, 999],
        [MISSILE, 2],
        [MAP, 0],
      ],
    ],
    [
      'hidden items',
      { 4: 500, 999: 1 },
      [
        [MISSILE, 0],
        [MAP, 0],
      ],
    ],
  ])('shows the right slots for %s', (_case, items, expected) => {
    login(items);
    expect(slots(openBag())).toEqual(expected);
  });

  it('is empty while the game is under review', () => {
    KyAppDefine.gameVerifyRelease = true;
    login({ [MISSILE]: 5 });
    expect(slots(openBag())).toEqual([]);
  });

  it.each([
    [1002, 5, [[MISSILE, 997]]],
    [1998, 999, [[MISSILE, 999]]],
    [7, 7, [[MISSILE, 0]]],
  ])('updates its slots when the player with %i missiles gives %i away', (owned, count, expected) => {
    const responder = new THallServerResponder();
    login({ [MISSILE]: owned });
    const bag = openBag();
    const items = { item_id: MISSILE, count: owned - count };
    game.receive(GIVE, 'PbCsGameBagZengSongResMsg', { item_id: MISSILE, count, items });
    expect(slots(bag)).toEqual([...expected, [MAP, 0]]);
    responder.removeListeners();
  });

  it('has cells only for the rows in the view', () => {
    login({ [MISSILE]: 200 * 999 });
    const { scrollView } = openBag();
    for (const offset of [5000, 100, 9000]) scrollView.scrollTo(offset);
    expect(scrollView.content.children.length).toBeLessThan(10);
  });
});

describe('an item', () => {
  const show = (place: number) => openPanel(infoTemplate, TBagItemInfoPanel, openBag().itemsArr[place]);

  it.each([
    ['a missile', 0, [true, true, false]],
    ['a storm', 1, [false, true, false]],
    ['a star map that is used up', 2, [true, false, true]],
  ])('has the right buttons: %s', (_case, place, expected) => {
    login({ [MISSILE]: 1, [STORM]: 1 });
    const { giveButton, lootingButton } = show(place);
    expect([giveButton.node.active, giveButton.interactable, lootingButton.active]).toEqual(expected);
  });

  it('can be given away from a VIP level on; below it, the VIP panel opens', () => {
    login({ [MISSILE]: 1 }, 2);
    show(0).onClickHandler(null, 'give');
    expect(game.boxes).toEqual(['成为贵族3开启赠送特权']);
    game.confirm();
    expect(shown.at(-1)).toEqual([10053]);
    login({ [MISSILE]: 1 }, 3);
    show(0).onClickHandler(null, 'give');
    expect(shown.at(-1)?.[0]).toBe(10033);
  });
});

describe('a gift', () => {
  const begin = (count: number) => {
    login({ [MISSILE]: count });
    return openPanel(giveTemplate, TBagGiveItemPanel, openBag().itemsArr[0]);
  };
  const press = (panel: TBagGiveItemPanel, ...buttons: string[]) => {
    for (const button of buttons) panel.onClickHandler(null, button);
    return panel.zsCount;
  };

  it('continues its count at 1 after the maximum', () => {
    const panel = begin(999);
    expect([press(panel, 'reduce'), press(panel, 'add'), press(panel, 'add')]).toEqual([999, 1, 2]);
    expect(press(begin(1), 'add', 'add', 'reduce')).toBe(1);
  });

  it.each([
    ['', '请输入正确用户编号'],
    ['12a', '请输入正确用户编号'],
    ['-8', '请输入正确用户编号'],
    [' 7 ', '不能赠送给自己哦'],
  ])('refuses the receiver "%s" with a toast', (text, toast) => {
    const panel = begin(1);
    panel.idEditBox.text = text;
    press(panel, 'ok');
    expect([game.toasts, game.sent]).toEqual([[toast], []]);
  });

  it('looks up the receiver once, and asks for confirmation with the current count', () => {
    const panel = begin(9);
    panel.idEditBox.text = '10002';
    press(panel, 'ok', 'add');
    const info = { uid: 10002, nick_name: 'A' };
    game.receive(LOOK_UP, 'PbCsGameGetPlayerInfoResMsg', { info });
    press(panel, 'add', 'ok');
    expect(game.sent).toEqual([LOOK_UP]);
    expect(shown).toMatchObject([
      [10034, { playerData: info, count: 2, itemId: MISSILE }],
      [10034, { count: 3 }],
    ]);
  });
});
