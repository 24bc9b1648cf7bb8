/*
 * Puts each component on a node under the shared `world.root`, then plays touches and steps the
 * engine to see how it reacts. Root and host are shared state, so both are reset around each test.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { SceneNode, Sprite, setHost, touches, world } from '../../engine/index.ts';
import { DuDoreingCommonButtonLogic } from './DuDoreingCommonButtonLogic.ts';
import { KyGameStartSpriteLogic } from './KyGameStartSpriteLogic.ts';
import { LongTouchComponent } from './LongTouchComponent.ts';

beforeEach(() => world.root.setSize(750, 1334));

afterEach(() => {
  setHost();
  world.root.destroyAllChildren();
  world.step(0);
});

function square(x: number) {
  const node = world.root.addChild(new SceneNode());
  node.setSize(100, 100);
  node.setPosition(x, 50);
  return node;
}

it('counts a held touch at once, after half a second, and then at regular intervals', () => {
  const held = square(50).addComponent(new LongTouchComponent());
  held.touchInterval = 0.25;
  const counts: number[] = [];
  held.longTouchEvents.push((count) => counts.push(count));
  // Steps in quarter seconds. `splice(0)` also empties the list, so each check sees new counts
  // only.
  const pass = (quarters: number) => {
    for (let i = 0; i < quarters; i++) world.step(0.25);
    return counts.splice(0);
  };
  world.step(0);
  touches.down(1, 50, 50);
  expect(pass(1)).toEqual([1]);
  expect(pass(3)).toEqual([2, 3, 4]);
  touches.up(1, 400, 400);
  expect(pass(4)).toEqual([]);
  touches.down(1, 50, 50);
  // The touch is never released here, yet the count must stop at 1 because the node is inactive.
  held.node.active = false;
  expect(pass(4)).toEqual([1]);
});

it('keeps one button of a group chosen, and calls back only if the touch ends on the button', () => {
  const called: number[] = [];
  const group = [0, 1].map((place) => {
    const bg = square(place * 200);
    // Puts x at the left edge: the buttons span 0 to 100 and 200 to 300, so 150 lies in the gap.
    bg.setAnchor(0, 0.5);
    const choice = bg.addComponent(new DuDoreingCommonButtonLogic());
    choice.sprBtnBg = bg.addComponent(new Sprite());
    choice.sprBtnTitle = bg.addChild(new SceneNode()).addComponent(new Sprite());
    choice.ResetCommonButton('', '', '', '', place, (index) => {
      called.push(index);
      group.forEach((other, i) => {
        other.SetButtonEnable(i !== index);
      });
    });
    return choice;
  });
  world.step(0);
  const tap = (from: number, to = from) => {
    touches.down(1, from, 50);
    touches.move(1, to, 50);
    touches.up(1, to, 50);
    return group.map(({ bButtonEnable }) => bButtonEnable);
  };
  expect(tap(50, 150)).toEqual([true, true]);
  expect(tap(0, 100)).toEqual([false, true]);
  expect(tap(50)).toEqual([false, true]);
  expect(tap(250)).toEqual([true, false]);
  expect(called).toEqual([0, 1]);

  // Button 0 is enabled again at this point. Unlike a release outside, a cancelled touch leaves it
  // disabled, still without a call.
  touches.down(1, 50, 50);
  touches.cancel(1);
  expect([group[0].bButtonEnable, called.length]).toEqual([false, 2]);
});

// Both rows fit a 2:1 reference: 2400 / 1000 / 2 = 1.2 and 2 * 1334 / 750 = 3.557, while the other
// axis stays at 1.
it.each([
  [750, 1334, 1, 3.557],
  [2400, 1000, 1.2, 1],
])('stretches a picture to cover a screen of %i x %i', (width, height, scaleX, scaleY) => {
  setHost({ frameSize: () => ({ width, height }) });
  const { node } = square(0).addComponent(new KyGameStartSpriteLogic());
  world.step(0);
  expect([node.scaleX, node.scaleY]).toEqual([scaleX, expect.closeTo(scaleY, 3)]);
});
