import { fitScreen } from '../app/fitScreen.ts';
import { addLaunchPicture } from '../app/launchPicture.ts';
import { Component, SceneNode } from '../engine/index.ts';
import { Ky } from '../framework/Ky.ts';
import { KyUIIDDefine } from '../framework/panels/KyUIIDDefine.ts';
import { DuDoreingRootLogic } from './core/DuDoreingRootLogic.ts';
import { addDriftingClouds, hover } from './hall/inTheAir.ts';

/** Each of them covers the whole screen. */
const COVERS = [
  KyUIIDDefine.FISHING_UITYPE_WORLDLOADING,
  KyUIIDDefine.FISHING_UITYPE_WORLD_BG,
  KyUIIDDefine.FISHING_UITYPE_ROOM_LOADING,
  KyUIIDDefine.FISHING_UITYPE_ROOM_ROOTNODE,
];

/** What stands behind the login costs nothing while hall or rooms lie over it. */
class LaunchSky extends Component {
  static override readonly className: string = 'LaunchSky';

  override update() {
    const panels = Ky.KyGameWorld.GetUIComponent().mapUILogic;
    this.node.drawn = !COVERS.some((cover) => panels.has(cover));
  }
}

/** The scene in which the whole game takes place, from the login on. */
export const loadFishingGameScene = async () => (scene: SceneNode) => {
  const { width, height } = fitScreen();
  const add = (parent: SceneNode, name: string) => {
    const node = parent.addChild(new SceneNode(name));
    node.setSize(width, height);
    return node;
  };
  const canvas = add(scene, 'Canvas');
  canvas.setPosition(width / 2, height / 2);
  // what the player has seen so far stays, and comes to life
  const { sky, plane } = addLaunchPicture(canvas);
  addDriftingClouds(sky);
  hover(plane);
  canvas.addComponent(LaunchSky);

  const root = add(scene, 'FishingRoot');
  root.setPosition(width / 2, height / 2);
  const logic = new DuDoreingRootLogic();
  logic.layout_ui = add(root, 'layout_ui');
  root.addComponent(logic);
};
