import { expect, it } from 'vitest';
import { SceneNode, setHost, world } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { Fish } from '../core/Fish.ts';
import { openApp } from './testBench.ts';

it('fits the game to a frame that changes its shape, once everything that is open can follow', async () => {
  const game = await openApp();
  await game.step();
  const middle = () => Object.values(Fish.GetCurrentGameRoot().layout_ui.toWorld({ x: 0, y: 0 }));
  const turnTo = async (width: number, height: number) => {
    setHost({ frameSize: () => ({ width, height }) });
    await game.step();
    return [world.root.width, world.root.height, ...middle()];
  };
  expect(await turnTo(375, 812)).toEqual([750, 1624, 375, 812]);
  const panels = Ky.KyGameWorld.GetUIComponent().mapUILogic;
  panels.set(KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP, new SceneNode('page'));
  expect(await turnTo(375, 500)).toEqual([750, 1624, 375, 812]);
  panels.clear();
  expect(await turnTo(375, 500)).toEqual([1000.5, 1334, 500.25, 667]);
});
