import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { call, type Frame, SceneNode, world } from '../../engine/index.ts';
import { KyAppDefine } from '../KyAppDefine.ts';
import { KyAtlasCached } from '../resources/KyAtlasCached.ts';
import { ActionLabel } from './ActionLabel.ts';
import { KyAnimationUtils } from './KyAnimationUtils.ts';

const { mapAniClip } = KyAnimationUtils;
let node: SceneNode;
beforeEach(() => {
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
  for (let i = 0; i < 5; i++) KyAtlasCached.mapSpriteFrames.set(`coin_${i}`, { name: `coin_${i}` } as Frame);
  node = world.root.addChild(new SceneNode());
});
afterEach(() => {
  KyAtlasCached.mapSpriteFrames.clear();
  mapAniClip.clear();
  KyAppDefine.bEffectOpen = true;
  node.destroy();
  world.step(0);
  vi.restoreAllMocks();
});

test('CreateAnimationClip uses the pictures up to the first missing one, CreateAnimation needs all of them', () => {
  KyAnimationUtils.CreateAnimationClip('coin', 'coin_', 8);
  expect(mapAniClip.get('coin')).toMatchObject({ frames: { length: 5 }, rate: 5 });
  KyAnimationUtils.CreateAnimation('whole', 'coin_', 8);
  expect(mapAniClip.has('whole')).toBe(false);
  KyAnimationUtils.CreateAnimation('coin', 'coin_', 2, 30);
  expect(mapAniClip.get('coin')?.frames).toHaveLength(5);
  KyAnimationUtils.RemoveAnimationClip('coin');
  expect(KyAnimationUtils.PlayAnimationTimes(node, 'coin')).toBeNull();
  KyAnimationUtils.CreateAnimation('coin', 'coin_', 2, 30);
  expect(mapAniClip.get('coin')).toMatchObject({ frames: { length: 2 }, rate: 30 });
  mapAniClip.set('empty', { name: 'empty' });
  expect(KyAnimationUtils.PlayAnimationTimes(node, 'empty', 3, 2)).toMatchObject({ mode: 'once', speed: 2 });
});

test('a panel grows when it opens and shrinks when it closes, and calls back afterwards', () => {
  const done = vi.fn();
  KyAnimationUtils.ScaleToShow2(node, 1, done);
  expect(node.scale).toBe(0.7);
  world.step(0.12);
  expect([node.scale, done.mock.calls.length]).toEqual([1.1, 0]);
  world.step(0.1);
  expect([node.scale, done.mock.calls.length]).toEqual([1, 1]);
  KyAnimationUtils.ScaleToHide(node, 1, call(done));
  world.step(0.14);
  expect(done).toHaveBeenCalledTimes(1);
  world.step(0.02);
  expect([node.scale, done.mock.calls.length]).toEqual([0, 2]);
  KyAnimationUtils.ScaleToShow11(node, 1, call(done));
  world.step(1.2);
  expect(done).toHaveBeenCalledTimes(2);
  world.step(0.03);
  expect(done).toHaveBeenCalledTimes(3);
});

test('only the callback is called if effects are off', () => {
  KyAppDefine.bEffectOpen = false;
  const done = vi.fn();
  KyAnimationUtils.ScaleToShow2(node, 1, done);
  KyAnimationUtils.ScaleToHide(node, 1, call(done));
  KyAnimationUtils.ScaleToShow11(node);
  expect(done).not.toHaveBeenCalled();
  world.step(0);
  expect([node.scale, done.mock.calls.length]).toEqual([1, 2]);
});

test('a red dot that is restarted during a pulse takes its current size as its normal size', () => {
  node.scale = 0.5;
  KyAnimationUtils.RunRedPointAct(node);
  world.step(2.15);
  expect(node.scale).toBeCloseTo(0.4);
  KyAnimationUtils.RunRedPointAct(node);
  world.step(2.3);
  expect(node.scale).toBeCloseTo(0.52);
});

test.each([
  [100, ['0', '0', '0', '0', '3', '3', '3', '6'], '100'],
  [40, ['0', '0', '0', '0', '1', '1', '1', '2'], '40'],
  [0, Array(8).fill('0'), '0'],
])('a number counts up to %i in equal steps and stops there', (final, first, last) => {
  const label = node.addComponent(new ActionLabel());
  label.RunScrollNumAction(2, 0, final);
  world.step(1);
  expect(label.text).toBe('0');
  label.enableActionUpdate = true;
  const shown = Array.from({ length: 8 }, () => {
    world.step(1 / 60);
    return label.text;
  });
  expect(shown).toEqual(first);
  for (let frame = 0; frame < 200; frame++) world.step(1 / 60);
  expect([label.text, label.durationNum]).toEqual([last, 0]);
});
