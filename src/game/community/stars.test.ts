import { beforeEach, expect, it } from 'vitest';
import boardTemplate from '../../../resources/prefab/FishingWorld/TStarRankNode.ts';
import cardTemplate from '../../../resources/prefab/FishingWorld/TStartDetailedNode.ts';
import { world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { openPanelGame } from '../widgets/testBench.ts';
import { StarDraw } from './StarDraw.ts';
import { TStarRankLogic } from './TStarRankLogic.ts';
import { TStartDetailedLogic } from './TStartDetailedLogic.ts';

const STARS = 110129;
let game: ReturnType<typeof openPanelGame>;

beforeEach(() => {
  KyAppDefine.starusers_type_num = [1, 4, 4];
  KyAppDefine.starusers_richman_select = 3;
  game = openPanelGame();
});

const listOf = (rtype: number, count: number, first = 100 * rtype) =>
  Array.from({ length: count }, (_, place) => ({
    uid: first + place,
    nick_name: `P${first + place}`,
    head_image: '',
    vip_level: 0,
    rtype,
  }));
const uids = (players: { uid: unknown }[], kind: number) =>
  players.map(({ uid }) => Number(uid)).filter((uid) => Math.floor(uid / 100) === kind);

it('selects other players each time', () => {
  const stars = new StarDraw();
  for (const kind of [0, 1, 2]) stars.setList(kind, listOf(kind, 20));
  let last = [0, 100, 101, 102, 103, 200, 201, 202, 203];
  for (let round = 0; round < 30; round++) {
    const drawn = stars.draw();
    const now = drawn.map(({ uid }) => Number(uid));
    expect([new Set(now).size, now.filter((uid) => last.includes(uid))]).toEqual([9, []]);
    expect(uids(drawn, 0)[0]).toBeLessThan(3);
    last = now;
  }
});

it('selects players from two lists only once, and fewer from a list that is too short', () => {
  const stars = new StarDraw();
  stars.setList(1, listOf(1, 20));
  // player 109 is in both lists
  stars.setList(2, [...listOf(2, 5), listOf(1, 20)[9]]);
  for (let round = 0; round < 20; round++) {
    const drawn = stars.draw().map(({ uid }) => uid);
    expect(new Set(drawn).size).toBe(drawn.length);
    expect(drawn).toContain(204);
  }
  KyAppDefine.starusers_richman_select = 1;
  const lonely = new StarDraw();
  lonely.setList(0, listOf(0, 20));
  expect([lonely.draw().length, lonely.draw().length]).toEqual([0, 1]);
});

it('shows star players only if there are 60, and opens the card of a tapped one', () => {
  const board = world.root.addChild(boardTemplate.build()).getComponent(TStarRankLogic) as TStarRankLogic;
  const answer = (fishers: number) => {
    const infos = [20, 20, fishers].map((count, rtype) => ({ rtype, players: listOf(rtype, count) }));
    game.receive(STARS, 'PBCsGameStarPlayerRankInfoResMsg', { infos });
    return [board.cellContent, board.changeButton, board.alertLabel].map(({ active }) => active);
  };
  // the connection was lost before the first response arrived, so the board repeats its request
  game.events.SendEvent(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS);
  expect(game.sent).toEqual([STARS, STARS]);
  expect(answer(19)).toEqual([false, false, true]);
  const shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  board.onItemClickHandler(null, '8');
  expect(shown).toEqual([]);
  expect(answer(20)).toEqual([true, true, false]);
  board.onItemClickHandler(null, '8');
  expect(shown).toEqual([[10046, { cellData: board.disPlayRankerArr[8], index: 8 }]]);
});

it.each([
  [4, 0, -180],
  [8, 150, -360],
])('shows the card of player %i next to the portrait, with special characters in the name', (index, x, y) => {
  const card = world.root
    .addChild(cardTemplate.build())
    .getComponent(TStartDetailedLogic) as TStartDetailedLogic;
  const nick_name = '<b>A&B</b>\n飞';
  card.InitUIData({ cellData: { ...listOf(1, 1)[0], nick_name }, index });
  expect([card.bgNode.x, card.bgNode.y]).toEqual([x, y]);
  expect([card.cell.nameLabel.text, card.idLabel.text]).toEqual(['<b>A&B</b> 飞', '编号：100']);
});
