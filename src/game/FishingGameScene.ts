import { fitScreen } from '../app/fitScreen.ts';
import { loader, SceneNode, Sprite } from '../engine/index.ts';
import { TNetWorkWaitLogic } from '../network/TNetWorkWaitLogic.ts';
import { DuDoreingRootLogic } from './core/DuDoreingRootLogic.ts';

/** The scene in which the whole game takes place, from the login on. */
export async function loadFishingGameScene() {
  const sky = await loader.load('picture', 'launch/sky').catch(() => null);

  return (scene: SceneNode) => {
    const { width, height } = fitScreen();
    const add = (parent: SceneNode, name: string) => {
      const node = parent.addChild(new SceneNode(name));
      node.setSize(width, height);
      return node;
    };
    const canvas = add(scene, 'Canvas');
    canvas.setPosition(width / 2, height / 2);
    canvas.addComponent(TNetWorkWaitLogic);
    const background = canvas.addChild(new SceneNode('bgSprite'));
    background.addComponent(new Sprite(sky));
    if (sky) background.scale = Math.max(width / sky.width, height / sky.height);

    const root = add(scene, 'FishingRoot');
    root.setPosition(width / 2, height / 2);
    const logic = new DuDoreingRootLogic();
    logic.layout_ui = add(root, 'layout_ui');
    root.addComponent(logic);
  };
}
