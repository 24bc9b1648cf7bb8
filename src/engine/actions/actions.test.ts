import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  actions,
  backOut,
  bezierTo,
  call,
  delay,
  fadeOut,
  failures,
  forever,
  moveBy,
  moveTo,
  repeat,
  rotateBy,
  rotateTo,
  SceneNode,
  sequence,
  splineThrough,
  together,
  world,
} from '../index.ts';

let node: SceneNode;
beforeEach(() => {
  node = world.root.addChild(new SceneNode());
});
afterEach(() => {
  node.destroy();
  world.step(0);
});

test('the next action of a sequence gets the rest of the frame', () => {
  let calls = 0;
  node.runAction(
    sequence(
      delay(0.05),
      delay(0.05),
      call(() => calls++),
    ),
  );
  world.step(0.07);
  expect(calls).toBe(0);
  world.step(0.07);
  expect(calls).toBe(1);

  node.runAction(sequence(moveTo(0.1, 100, 0), moveTo(0.1, 200, 0)));
  world.step(0.15);
  expect(node.x).toBeCloseTo(150);
});

test('rotateTo turns in the shorter direction, rotateBy by the whole angle', () => {
  node.angle = 350;
  const turn = rotateTo(1, 10);
  node.runAction(turn);
  world.step(0.5);
  expect(node.angle % 360).toBeCloseTo(0);
  world.step(0.5);
  expect(node.angle).toBe(10);
  node.runAction(rotateBy(1, 720));
  world.step(0.5);
  world.step(0.5);
  expect(node.angle).toBeCloseTo(730);
});

test('an action pauses while its node is inactive, and ends when the node is detached', () => {
  node.runAction(moveTo(1, 100, 0));
  world.step(0.5);
  node.active = false;
  world.step(3);
  node.active = true;
  expect(node.x).toBeCloseTo(50);
  world.step(0.25);
  expect(node.x).toBeCloseTo(75);
  node.detach();
  world.root.addChild(node);
  world.step(1);
  expect(node.x).toBeCloseTo(75);
  expect(actions.count).toBe(0);
});

test('an action that destroys its node runs no further steps', () => {
  const lines: string[] = [];
  const other = world.root.addChild(new SceneNode());
  const end = call((ended) => {
    ended.destroy();
    ended.destroy();
    lines.push('ended');
  });
  other.runAction(
    sequence(
      end,
      call(() => lines.push('further')),
    ),
  );
  other.runAction(
    together(
      delay(1),
      call(() => lines.push('beside')),
    ),
  );
  world.step(0.1);
  world.step(0.1);
  expect(lines).toEqual(['ended']);
});

test('forever runs an action without duration once per frame, repeat runs it all times at once', () => {
  let calls = 0;
  const running = node.runAction(forever(call(() => calls++)));
  world.step(0.1);
  world.step(0.1);
  expect(calls).toBe(2);
  node.stopAction(running);
  node.runAction(
    repeat(
      call(() => calls++),
      3,
    ),
  );
  world.step(0.1);
  expect(calls).toBe(5);
});

test('a callback that throws is not called again in the next frame', () => {
  const broken = vi.fn(() => {
    throw new Error('broken');
  });
  const other = vi.fn();
  const report = vi.spyOn(failures, 'report').mockReturnValue();
  node.runAction(call(broken));
  node.runAction(call(other));
  for (let frame = 0; frame < 3; frame++) world.step(0.1);
  expect([broken, other, report].map((spy) => spy.mock.calls.length)).toEqual([1, 1, 1]);
  report.mockRestore();
});

test('relative moves add up, and the same action can run many times', () => {
  const right = moveBy(1, 100, 0);
  node.runAction(right);
  node.runAction(moveBy(1, 0, 50, backOut));
  node.runAction(fadeOut(1));
  world.step(1);
  expect([node.x, node.y, node.opacity]).toEqual([expect.closeTo(100), expect.closeTo(50), 0]);
  node.runAction(right);
  world.step(1);
  expect(node.x).toBeCloseTo(200);
});

test('curves pass through their points and end at the last one', () => {
  node.runAction(bezierTo(1, { x: 0, y: 100 }, { x: 100, y: 100 }, { x: 100, y: 0 }));
  world.step(0.5);
  expect(node.position).toEqual({ x: expect.closeTo(50), y: expect.closeTo(75) });
  world.step(0.5);
  expect(node.position).toEqual({ x: 100, y: 0 });
  node.runAction(
    splineThrough(1, [
      { x: 0, y: 0 },
      { x: 30, y: 40 },
      { x: 60, y: 0 },
    ]),
  );
  world.step(0.5);
  expect(node.position).toEqual({ x: expect.closeTo(30), y: expect.closeTo(40) });
  world.step(0.5);
  expect(node.position).toEqual({ x: expect.closeTo(60), y: expect.closeTo(0) });
});
