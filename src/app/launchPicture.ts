import { loader, SceneNode, Sprite } from '../engine/index.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { insist } from '../framework/resources/insist.ts';

/**
 * Sky, plane and title round the middle of the screen: the first picture of all, which then stands behind the login.
 * Its places are shares of the height, so that it breathes on tall phones.
 */
export function addLaunchPicture(parent: SceneNode) {
  const { width, height } = KyAppDefine.fixResolutionSize;
  const sky = addPicture(parent, 'launch/sky', 0, () => {
    sky.scale = Math.max(width / sky.width, height / sky.height);
  });
  sky.name = 'bgSprite';
  const plane = addPicture(parent, 'launch/plane', 0);
  const title = addPicture(parent, 'launch/title', height * 0.335);
  return { sky, plane, title };
}

/** A picture with a file of its own, as soon as it is there. Nothing else waits for it. */
export function addPicture(parent: SceneNode, path: string, y: number, arrived?: () => void) {
  const node = parent.addChild(new SceneNode(path));
  node.y = y;
  const sprite = node.addComponent(new Sprite());
  insist(() => loader.load('picture', path), `${path} did not load:`).then((frame) => {
    if (!node.isValid) return;
    sprite.frame = frame;
    arrived?.();
  });
  return node;
}
