/*
 * Checks the layers of a room on screen: which touches they report, and where they put planes,
 * bullets and targets. The room is built once and shared, so the tests depend on their order; the
 * screen size set by the resizing test still holds for the test after it. Touches go in through
 * the engine, and news() returns the events that came out since its last call, as phase (1 began,
 * 2 moved, 3 ended) and position.
 */
import { beforeAll, expect, it } from 'vitest';
import rootNode from '../../../resources/prefab/FishingRoom/fishing_roomRootNode_panel.ts';
import { Button, Component, type Point, SceneNode, touches, world } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingUIUtils } from '../core/DuDoreingUIUtils.ts';
import { field } from '../core/field.ts';
import { sendEvent as send } from '../core/sendEvent.ts';
import { openGame } from '../messages/testBench.ts';

let game: ReturnType<typeof openGame>;
let heard: [phase: number, place: Point][];
/** A node at the center of the screen, which is 1000 design units wide in these tests. */
const screen = world.root.addChild(new SceneNode('screen'));

// The size must be set before the room is built, and the screen node lies at half of it: 500 of
// 1000 and 667 of 1334.
beforeAll(() => {
  KyAppDefine.fixResolutionSize = { width: 1000, height: 1334 };
  world.root.setSize(1000, 1334);
  screen.setPosition(500, 667);
  game = openGame();
  game.room = 1;
  screen.addChild(rootNode.build());
  heard = game.hear(DuDoreingEvent.EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT) as typeof heard;
});

/** Returns the phase and position of each new touch event, for example "1 500,300". */
const news = () => heard.splice(0).map(([phase, { x, y }]) => `${phase} ${x},${y}`);

// Finger 2 leaves no trace while finger 1 is down. The move to 502,302 is too small to report, but
// 503,302 is reported although it is just one unit further, because the distance counts from the
// last reported place, 500,300. Cancelling ends a touch like lifting the finger, at its last
// position.
it('reports only one finger, and no tiny movements', () => {
  touches.down(1, 500, 300);
  touches.down(2, 100, 100);
  touches.move(2, 120, 100);
  touches.move(1, 502, 302);
  touches.move(1, 503, 302);
  touches.up(2, 120, 100);
  touches.up(1, 510, 302);
  expect(news()).toEqual(['1 500,300', '2 503,302', '3 510,302']);
  touches.down(3, 1, 1);
  touches.cancelAll();
  expect(news()).toEqual(['1 1,1', '3 1,1']);
});

// Touch 4 began before the flight, so its end must still get through, or listeners would believe
// the finger is down. Touch 5 began during the flight and stays unreported even after the flight
// has ended.
it('reports nothing while the player flies in, except the end of an earlier touch', () => {
  touches.down(4, 500, 300);
  send(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN);
  touches.move(4, 600, 300);
  touches.up(4, 600, 300);
  expect(news()).toEqual(['1 500,300', '3 600,300']);
  touches.down(5, 10, 10);
  send(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END);
  touches.move(5, 60, 10);
  touches.up(5, 60, 10);
  expect(news()).toEqual([]);
  touches.down(6, 10, 10);
  touches.up(6, 10, 10);
  expect(news()).toEqual(['1 10,10', '3 10,10']);
});

class Plane extends Component {}
/**
 * Goes through world coordinates, so nodes in different layers can be compared whatever their
 * parents are.
 */
const placed = (node: SceneNode) => field.fromScreen(node.toWorld({ x: 0, y: 0 }));

// Turning by 180 degrees in a field of 750 by 1334 maps 360,300 to 750 - 360 = 390 and 1334 - 300
// = 1034.
it.each([
  [0, { x: 360, y: 300 }],
  // for this player, the room is turned by 180 degrees
  [2, { x: 390, y: 1034 }],
])('shows the plane, bullets and targets in the same place for a player on seat %i', (mainSeat, place) => {
  game.player.ResetInitRoomPlayerDataInfoFlag();
  send(DuDoreingEvent.EVENT_DATA_FISHING_MAINPLAYER_DATAINIT, 1, mainSeat, 7);
  const plane = new SceneNode('plane').addComponent(Plane);
  send(DuDoreingEvent.EVENT_UI_ADD_ONE_GUN_TO_SCENE, plane, 0);
  expect(placed(plane.node)).toEqual(place);
  const point = { x: 360, y: 300 };
  // Changes the point itself, which the loop below then uses for its nodes.
  if (mainSeat === 2) DuDoreingUIUtils.GetTranslatePos(point);
  for (const add of [
    (node: SceneNode) => send(DuDoreingEvent.EVENT_UI_SHOT_ADD_ONE_SHOT_TO_SCENE, node),
    (node: SceneNode) => send(DuDoreingEvent.EVENT_UI_FISH_ADD_ONE_FISH_TO_SCENE, node, 1),
    (node: SceneNode) => send(DuDoreingEvent.EVENT_UI_SHOW_ONE_EFFECT_TO_SCENE, node, 1),
  ]) {
    const node = new SceneNode();
    node.setPosition(point.x, point.y);
    add(node);
    expect(placed(node)).toEqual(place);
  }
});

it('adapts when the screen changes its size, and starts the current touch again', () => {
  touches.down(7, 500, 300);
  KyAppDefine.fixResolutionSize = { width: 750, height: 1624 };
  world.root.setSize(750, 1624);
  screen.setPosition(375, 812);
  // The first move after the resize gives a new "began" and a "moved" at the same place, without
  // an "ended" for the old touch.
  touches.move(7, 375, 390);
  touches.move(7, 385, 390);
  touches.up(7, 385, 390);
  // Lies above the old height of 1334, so it is heard only if the touch area has grown with the
  // screen.
  touches.down(8, 10, 1600);
  touches.up(8, 10, 1600);
  const held = ['1 500,300', '1 375,390', '2 375,390', '2 385,390', '3 385,390'];
  expect(news()).toEqual([...held, '1 10,1600', '3 10,1600']);
  const target = new SceneNode();
  target.setPosition(100, 200);
  send(DuDoreingEvent.EVENT_UI_FISH_ADD_ONE_FISH_TO_SCENE, target, 0);
  expect(placed(target)).toEqual({ x: 100, y: 200 });
});

it('ignores a second tap where a button has just disappeared, unless the player holds the finger down', () => {
  const button = world.root.addChild(new SceneNode()).addComponent(new Button());
  button.node.setSize(100, 100);
  button.node.setPosition(300, 700);
  button.onClick(() => button.node.destroy());
  // The first tap destroys the button, so the second one reaches the layer below it and must not
  // count as a shot.
  for (const _tap of [1, 2]) {
    touches.down(9, 300, 700);
    touches.up(9, 300, 700);
  }
  touches.down(9, 300, 700);
  touches.move(9, 320, 700);
  expect(news()).toEqual([]);
  // Holding the finger down past the delay releases the touch. It then begins at 320,700, where
  // the finger was by that time, and not at 300,700, where it came down.
  world.step(0.3);
  touches.move(9, 330, 700);
  touches.up(9, 330, 700);
  expect(news()).toEqual(['1 320,700', '2 330,700', '3 330,700']);
});
