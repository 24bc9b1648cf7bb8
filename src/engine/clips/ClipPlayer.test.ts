import { Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Clip, ClipPlayer, Frame, SceneNode, Sprite, world } from '../index.ts';

const frames = [0, 1, 2, 3].map((i) => new Frame(`flash_${i}`, new Texture()));
const flash: Clip = { name: 'flash', frames, rate: 10 };
const swing: Clip = {
  name: 'swing',
  tracks: {
    '': {
      x: [
        [0, 0],
        [1, 100],
      ],
    },
    'Wing/Light': {
      opacity: [
        [0, 0],
        [0.5, 200],
        [1, 0],
      ],
      frame: [[0.5, frames[2]]],
    },
  },
};

let node: SceneNode;
let sprite: Sprite;
let player: ClipPlayer;
let finished: string[];
beforeEach(() => {
  node = world.root.addChild(new SceneNode());
  sprite = node.addComponent(new Sprite());
  player = node.addComponent(new ClipPlayer([flash, swing]));
  finished = [];
  player.events.on('finished', (name: string) => finished.push(name));
});
afterEach(() => {
  node.destroy();
  world.step(0);
});
const shown = () => frames.indexOf(sprite.frame as Frame);

test('a clip shows its first picture at once and ends with the last', () => {
  player.play('flash');
  expect(shown()).toBe(0);
  world.step(0.25);
  expect(shown()).toBe(2);
  world.step(0.1);
  expect([shown(), finished]).toEqual([3, []]);
  world.step(0.05);
  expect([shown(), finished]).toEqual([3, ['flash']]);
  player.play('flash', { mode: 'backwards' });
  expect(shown()).toBe(3);
  world.step(0.4);
  expect([shown(), finished.length]).toEqual([0, 2]);
});

test('a loop can change its speed, and stopping it does not emit "finished"', () => {
  const play = player.play('flash', { mode: 'loop' });
  world.step(0.5);
  expect(shown()).toBe(1);
  if (play) play.speed = 2;
  world.step(0.1);
  expect(shown()).toBe(3);
  player.stop();
  world.step(1);
  expect([shown(), finished]).toEqual([3, []]);
});

test('tracks animate children by path, and pause while the node is inactive', () => {
  const light = node.addChild(new SceneNode('Wing')).addChild(new SceneNode('Light'));
  const lightSprite = light.addComponent(new Sprite());
  player.play('swing');
  world.step(0.25);
  expect([node.x, light.opacity]).toEqual([25, 100]);
  node.active = false;
  world.step(5);
  node.active = true;
  world.step(0.25);
  expect([node.x, light.opacity, lightSprite.frame]).toEqual([50, 200, frames[2]]);
});

test('a player starts its first clip when its node becomes active', () => {
  const late = new SceneNode();
  const lateSprite = late.addComponent(new Sprite());
  late.addComponent(new ClipPlayer([flash], 'flash'));
  expect(lateSprite.frame).toBeNull();
  node.addChild(late);
  expect(lateSprite.frame).toBe(frames[0]);
});
