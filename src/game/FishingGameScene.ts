import { fitScreen } from '../app/fitScreen.ts';
import { addLaunchPicture } from '../app/launchPicture.ts';
import { SceneNode } from '../engine/index.ts';
import { DuDoreingRootLogic } from './core/DuDoreingRootLogic.ts';
import { addDriftingClouds, hover } from './hall/inTheAir.ts';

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

  const root = add(scene, 'FishingRoot');
  root.setPosition(width / 2, height / 2);
  const logic = new DuDoreingRootLogic();
  logic.layout_ui = add(root, 'layout_ui');
  root.addComponent(logic);
};
