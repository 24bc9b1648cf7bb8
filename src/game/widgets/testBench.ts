import { type ComponentClass, type Template, world } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import type { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyAudioComponent } from '../../framework/sound/KyAudioComponent.ts';
import { openGame } from '../messages/testBench.ts';

/** Prepares the game for a test of a panel, with an empty screen. Lists build their rows from `rowTemplate`. */
export function openPanelGame(rowTemplate?: Template) {
  world.root.destroyAllChildren();
  KyAppDefine.fixResolutionSize = { width: 750, height: 1334 };
  const game = openGame();
  const panels = { mapUILogic: new Map(), CanShowUI: (_panel: number) => true };
  const audio = new KyAudioComponent();
  Object.assign(Ky.KyGameWorld, {
    GetUIComponent: () => panels,
    GetAudioComponent: () => audio,
    GetResourceComponent: () => ({
      LoadPrefabModuleByName: (_name: string, callback: (template?: Template) => void) =>
        callback(rowTemplate),
      ReleasePrefabModuleRes() {},
      ReleasePrefabModuleByUIID() {},
    }),
  });
  return game;
}

/** Opens a panel as the panel manager does. */
export function openPanel<Logic extends KyUILogic>(
  template: Template,
  Kind: ComponentClass<Logic>,
  data?: unknown,
) {
  const panel = world.root.addChild(template.build()).getComponent(Kind) as Logic;
  panel.InitUIData(data);
  world.step(0);
  return panel;
}
