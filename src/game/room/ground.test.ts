import { beforeEach, expect, it } from 'vitest';
import rootNode from '../../../resources/prefab/FishingRoom/fishing_roomRootNode_panel.ts';
import { type SceneNode, world } from '../../engine/index.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent as send } from '../core/sendEvent.ts';
import { openGame } from '../messages/testBench.ts';
import { KyUIFishingRoomBgView } from './KyUIFishingRoomBgView.ts';

const {
  EVENT_FISH_LOGIC_START_ROOM_LOGIC: START,
  EVENT_ENTER_ROOM_ANIMATION_BEGIN: BEGIN,
  EVENT_ENTER_ROOM_ANIMATION_END: END,
  EVENT_SHOW_ROOM_BG_SPEED_UP: SPEED_UP,
  EVENT_UI_ROOMBGUI_BG_SHANKE: SHAKE,
} = DuDoreingEvent;

let game: ReturnType<typeof openGame>;
let root: SceneNode | undefined;
let view: KyUIFishingRoomBgView;

/** Lets the game run for a number of ticks, each of two frames. */
const tick = (times = 1) => {
  for (let frame = 0; frame < 2 * times; frame++) world.step(1 / 60);
};
/** Returns how far ground, middle layer, clouds and a stone move in the next tick. */
function ways() {
  const nodes = [view.sprMainBG, view.middleLayer, view.sprMainCloud, view.stoneNode].map(({ node }) => node);
  const before = nodes.map(({ x, y }) => x + y);
  tick();
  return nodes.map(({ x, y }, i) => (before[i] - x - y + 3260) % 3260);
}

/** Opens a room, waits until its pictures are shown, and returns their number. */
function open(room: number) {
  root?.detach();
  game = openGame();
  game.room = room;
  root = world.root.addChild(rootNode.build());
  view = root.children[0].getComponent(KyUIFishingRoomBgView) as KyUIFishingRoomBgView;
  send(START);
  const pictures = view.arrShowSpriteFrame.length;
  expect(ways()).toEqual([0, 0, 0, 0]);
  tick(pictures - 1);
  return pictures;
}

beforeEach(() => {
  open(1);
});

it.each([
  [1, 4, [1, 0, 5, 0]],
  [4, 8, [1, 0, 5, 1]],
  [1000, 6, [1, 1.5, 5, 0]],
])('shows the pictures of room %i one after the other, then moves them', (room, pictures, expected) => {
  expect(open(room)).toBe(pictures);
  expect(ways()).toEqual(expected);
});

it('moves the ground without end or gap', () => {
  tick(1628);
  const places = () => [view.sprMainBG.node.y, view.sprMainBG1.node.y];
  expect(places()).toEqual([-1628, 2]);
  tick(2);
  expect(places()).toEqual([1630, 0]);
});

it('moves fast when the player enters, and speeds up for a boss only after slowing down', () => {
  // a boss is already in the room when the player enters
  send(SPEED_UP, 15, 7);
  send(BEGIN);
  // at this speed, ground and clouds move by the maximum distance per tick
  expect(ways()).toEqual([24, 0, 40, 0]);
  send(SPEED_UP, 15, 7);
  expect(view.scrollSpeed).toBeGreaterThan(190);
  const speeds: number[] = [];
  while (view.scrollSpeed > 1 && speeds.length < 200) {
    tick();
    speeds.push(view.scrollSpeed);
  }
  expect(speeds).toEqual([...speeds].sort((one, other) => other - one));
  // slowing down takes a little more than three seconds, at 30 ticks per second
  expect(speeds.length).toBeGreaterThan(90);
  expect(speeds.length).toBeLessThan(140);
  send(END);
  tick();
  expect(ways()).toEqual([1, 0, 5, 0]);
  send(SPEED_UP, 15, 7);
  expect(ways()).toEqual([15, 0, 35, 0]);
  send(SPEED_UP, 1, 1);
  expect(ways()).toEqual([1, 0, 5, 0]);
});

it('moves by the same distance in every frame, not only in every tick', () => {
  send(SPEED_UP, 15, 7);
  tick();
  const place = () => view.sprMainCloud.node.toWorld({ x: 0, y: 0 }).y;
  const ways = [0, 0, 0, 0].map(() => {
    const before = place();
    world.step(1 / 60);
    return before - place();
  });
  expect(ways).toEqual([17.5, 17.5, 17.5, 17.5]);
});

it('shakes, then stops', () => {
  const { node } = view;
  const seen = new Set<number>();
  send(SHAKE);
  for (let frame = 0; frame < 12; frame++) {
    world.step(1 / 60);
    if (frame === 5) send(SHAKE);
    seen.add(Math.sign(node.x));
    expect(node.scale).toBe(1.04);
  }
  for (let frame = 0; frame < 16; frame++) world.step(1 / 60);
  expect([...seen].sort()).toEqual([-1, 0, 1]);
  expect([node.x, node.y, node.scale]).toEqual([0, 0, 1]);
});
