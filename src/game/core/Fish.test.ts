/*
 * Plays `Fish.ShakeAction` on the stepped clock of `world`.
 */
import { expect, it } from 'vitest';
import { SceneNode, world } from '../../engine/index.ts';
import { Fish } from './Fish.ts';

it('shakes a node only once at a time, and returns it to its position', () => {
  const node = world.root.addChild(new SceneNode());
  node.setPosition(3, 4);
  const owner = { bShakeing: false };
  Fish.ShakeAction(owner, node);
  world.step(0.1);
  Fish.ShakeAction(owner, node);
  expect([node.x, node.y]).not.toEqual([3, 4]);
  // A shake lasts 0.35 seconds. At 0.36 the first has ended, while one begun at 0.1 would still
  // run.
  world.step(0.26);
  expect(owner.bShakeing).toBe(false);
  expect(node.x).toBeCloseTo(3);
  expect(node.y).toBeCloseTo(4);
});
