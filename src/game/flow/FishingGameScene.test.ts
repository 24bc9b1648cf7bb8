import { expect, it } from 'vitest';
import { SceneNode, Sprite, setHost, world } from '../../engine/index.ts';
import { blankFrame } from '../../engine/pictures/testBench.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { Fish } from '../core/Fish.ts';
import { openApp } from './testBench.ts';

it('adapts the game when the proportions of its frame change, once all open panels can adapt', async () => {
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

it('shows the picture of the loading screen between hall and room, even if it was loaded late', async () => {
  const panels = Ky.KyGameWorld.GetUIComponent().mapUILogic;
  panels.set(KyUIIDDefine.FISHING_UITYPE_WORLD_BG, new SceneNode('hall'));
  world.step(0);
  const splash = blankFrame('splash', 750, 1334);
  KyAtlasCached.mapSpriteFrames.set('default_sprite_splash', splash);
  world.step(0);
  const shown: unknown[] = [];
  world.root.forEach(({ name, children }) => {
    if (name === 'between') shown.push(...children.map((node) => node.getComponent(Sprite)?.frame));
  });
  expect(shown).toEqual([splash]);
});
