/*
 * Checks how a ScrollView's offset reacts to simulated fingers, wheel turns and calls from code.
 * The list built by `list` scrolls from 0 to 700, because its content is 1000 high and its view
 * 300. Two clocks matter: `time` is the host's clock, by which the age of finger positions is
 * judged, while `run` steps the world and so moves animations and coasting. Coordinates grow
 * upward, so a finger moving to a larger y raises the offset.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { host, setHost } from '../host.ts';
import { SceneNode } from '../scene/SceneNode.ts';
import { world } from '../scene/world.ts';
import { touches } from '../touch/touches.ts';
import { Button } from './Button.ts';
import { ScrollView } from './ScrollView.ts';

let time = 0;
let clicks = 0;

/** Creates a list of ten buttons, each 100 high. Three of them fit into its view. */
function list(parent = world.root) {
  const scroll = ScrollView.build(200, 300);
  scroll.node.setPosition(100, 150);
  scroll.content.height = 1000;
  for (let i = 0; i < 10; i++) {
    const cell = new SceneNode(`cell ${i}`);
    cell.setSize(200, 100);
    cell.y = -50 - i * 100;
    cell.addComponent(new Button()).onClick(() => clicks++);
    scroll.content.addChild(cell);
  }
  parent.addChild(scroll.node);
  world.step(0);
  return scroll;
}

/**
 * Steps the world in frames of 20 ms but leaves `time` alone, so a resting finger has to be
 * simulated by adding to `time`.
 */
function run(seconds: number) {
  for (let passed = 0; passed < seconds; passed += 0.02) world.step(0.02);
}

/** Moves a finger, with 10 ms between the steps, and doesn't lift it. */
function drag(from: number, to: number, steps = 10) {
  touches.down(1, 100, from);
  for (let i = 1; i <= steps; i++) {
    time += 10;
    touches.move(1, 100, from + ((to - from) * i) / steps);
  }
}

beforeEach(() => {
  clicks = 0;
  setHost({ steady: () => time });
});

afterEach(() => {
  world.root.destroyAllChildren();
  world.step(0);
  setHost();
});

test('a tap clicks, a drag only scrolls, and other touches are ignored during the drag', () => {
  const scroll = list();
  // A movement of 8 stays below the drag distance of 10, so this is still a tap.
  touches.down(1, 100, 150);
  touches.move(1, 100, 158);
  touches.up(1, 100, 158);
  expect([clicks, scroll.offset]).toEqual([1, 0]);

  drag(50, 250);
  touches.down(2, 100, 150);
  touches.up(2, 100, 150);
  expect(clicks).toBe(1);
  // the finger has moved by 200, but its first step of 20 only starts the drag
  expect(scroll.offset).toBe(180);
  // A rest of 200 ms exceeds the 80 ms over which a swipe is measured, so the list gets no speed.
  time += 200;
  touches.up(1, 100, 250);
  run(1);
  expect([clicks, scroll.offset]).toEqual([1, 180]);
});

test('after a swipe, a list continues at the speed of the finger and stops inside its ends', () => {
  const scroll = list();
  let notices = 0;
  scroll.node.on('scroll', () => notices++);
  // Moves 10 units every 10 ms, so the list is released at 1000 units per second.
  drag(50, 150);
  const { offset } = scroll;
  touches.up(1, 100, 150);
  run(0.1);
  expect(scroll.offset).toBeGreaterThan(offset + 60);
  run(3);
  const rest = scroll.offset;
  run(1);
  expect(scroll.offset).toBe(rest);
  expect(notices).toBeGreaterThan(20);

  // At 80 units every 10 ms, the list runs past its end at 700 and has to come back.
  drag(50, 290, 3);
  touches.up(1, 100, 290);
  run(0.2);
  const far = scroll.offset;
  run(3);
  expect(far).toBeGreaterThan(700);
  expect(scroll.offset).toBe(700);
});

test('a list pulled beyond its top moves less than the finger, and springs back', () => {
  const scroll = list();
  drag(280, 80);
  expect(scroll.offset).toBeLessThan(-50);
  expect(scroll.offset).toBeGreaterThan(-100);
  touches.up(1, 100, 80);
  run(0.1);
  expect(scroll.offset).toBeLessThan(-10);
  run(1);
  expect(scroll.offset).toBe(0);
});

test('code can scroll at once or over time, and growing content keeps its top in place', () => {
  const scroll = list();
  scroll.scrollToEnd();
  expect(scroll.offset).toBe(700);
  scroll.content.height = 2000;
  expect(scroll.offset).toBe(700);
  scroll.scrollTo(5000, 0.5);
  run(0.2);
  expect(scroll.offset).toBeGreaterThan(700);
  scroll.stop();
  const { offset } = scroll;
  run(1);
  expect(scroll.offset).toBe(offset);
  scroll.scrollToTop(0.1);
  run(0.2);
  expect(scroll.offset).toBe(0);
});

test('of two nested lists, the inner one scrolls if its content is long enough', () => {
  const outer = list();
  const inner = ScrollView.build(200, 100);
  inner.node.y = -50;
  outer.content.addChild(inner.node);
  drag(210, 290);
  touches.up(1, 100, 290);
  expect(inner.offset).toBe(0);
  expect(outer.offset).toBeGreaterThan(0);
  // Also drops the speed of 800 left by the swipe. Above 300, the outer list would take over the
  // next touch as soon as it starts.
  outer.scrollToTop();
  inner.content.height = 300;
  drag(210, 290);
  touches.up(1, 100, 290);
  expect(inner.offset).toBeGreaterThan(0);
  expect(outer.offset).toBe(0);
});

test('the wheel scrolls the inner list to its end, then the outer one', () => {
  const outer = list();
  const inner = ScrollView.build(200, 100);
  inner.node.y = -50;
  inner.content.height = 150;
  outer.content.addChild(inner.node);
  const turn = (distance: number) => {
    touches.wheel({ x: 100, y: 250 }, distance);
    run(0.3);
    return [inner, outer].map(({ offset }) => Math.round(offset));
  };
  // The inner list ends at 150 - 100 = 50. The second turn moves it by only 10 but is used up
  // entirely. The third can't move it, so the whole distance of 20 reaches the outer list.
  expect([turn(40), turn(40), turn(20), turn(-20)]).toEqual([
    [40, 0],
    [50, 0],
    [50, 20],
    [30, 20],
  ]);
});

test('a list springs back even if the touched cell was destroyed', () => {
  const scroll = list();
  scroll.content.y += -50;
  touches.down(1, 100, 150);
  // The finger still holds the list, so it doesn't spring back yet.
  run(1);
  expect(scroll.offset).toBe(-50);
  scroll.content.destroyAllChildren();
  run(1);
  expect(scroll.offset).toBe(0);
  expect(host.steady()).toBe(time);
});
