/*
 * Starts the game in two steps: `onLoad` attaches the panel layers, then `start` registers the
 * login scene and switches to it.
 */
import { Component, type SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { attachPanels } from './attachPanels.ts';

/** Makes the ground for all panels, then begins with the login. */
export class GameStart extends Component {
  static override readonly className: string = 'GameStart';

  /**
   * Must be set before `onLoad` runs, which hangs the layers under it.
   */
  layout_ui!: SceneNode;

  override onLoad() {
    attachPanels(this.layout_ui);
  }

  override start() {
    Ky.KyGameWorld.GetResourceComponent().InitResourceComponent();
    const scenes = Ky.KyGameWorld.GetSceneComponent();
    scenes.AddScene('SCENE_WORLD_LOGIN');
    scenes.SwitchScene('SCENE_WORLD_LOGIN');
  }
}
