/*
 * Steps the engine's `world` by hand to take one effect through showing, looping and hiding; the
 * checks share its node, so each starts from the state the previous one left.
 */
import { expect, it } from 'vitest';
import { type Clip, ClipPlayer, SceneNode, world } from '../../engine/index.ts';
import { KyNormalAniAppearManager } from './KyNormalAniAppearManager.ts';

const clip = (name: string): Clip => ({
  name,
  tracks: {
    '': {
      x: [
        [0, 0],
        [1, 1],
      ],
    },
  },
});

it('plays its clips to appear and disappear, and stays if it is shown again meanwhile', () => {
  const node = world.root.addChild(new SceneNode());
  const player = node.addComponent(new ClipPlayer([clip('appear'), clip('loop')]));
  const effect = node.addComponent(KyNormalAniAppearManager);
  Object.assign(effect, { animationAppearName: 'appear', animationLoopName: 'loop' });
  const ends: string[] = [];
  const state = (seconds = 0) => {
    for (let frame = 0; frame < seconds * 8; frame++) world.step(1 / 8);
    const { clip: current, mode } = player.current ?? {};
    // `splice(0)` empties the list, so each call reports only the callbacks made since the
    // previous one.
    return [current?.name, mode, node.active, ends.splice(0).join()];
  };
  const gone = [undefined, undefined, false];

  effect.ShowEffect(() => ends.push('first'));
  expect([state(0.5), state(0.5), state(2)]).toEqual([
    ['appear', 'once', true, ''],
    ['loop', 'loop', true, ''],
    ['loop', 'loop', true, ''],
  ]);
  effect.HideEffect(true);
  expect(state(0.5)).toEqual(['appear', 'backwards', true, '']);
  // Showing again halfway through the backwards clip drops its `finished` listener and replaces
  // the callback, so 'first' is never reported.
  effect.ShowEffect(() => ends.push('second'));
  expect(state(1)).toEqual(['loop', 'loop', true, '']);
  effect.HideEffect(true);
  expect(state(1)).toEqual([...gone, 'second']);
  // The callback is kept after hiding, so a second `HideEffect` calls it again.
  effect.HideEffect();
  expect(state()).toEqual([...gone, 'second']);

  effect.ShowEffect(() => ends.push('third'));
  // Hiding during `appear` must also cancel the pending switch to `loop`.
  effect.HideEffect();
  expect(state(2)).toEqual([...gone, 'third']);
  effect.needHideNode = false;
  effect.ShowEffect();
  effect.HideEffect();
  expect(state(2)).toEqual([undefined, undefined, true, '']);
});
