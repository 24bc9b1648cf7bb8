import { type Frame, loader, SceneNode, Sprite } from '../engine/index.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { insist } from '../framework/resources/insist.ts';
import { TITLE_PLACE } from './titlePlace.ts';

/**
 * Sky, plane and title round the middle of the screen: the first picture of all, which then stands behind the login.
 * The page shows it in the same places.
 */
export function addLaunchPicture(parent: SceneNode) {
  const fit = () => {
    const { width, height } = KyAppDefine.fixResolutionSize;
    if (sky.width > 0) sky.scale = Math.max(width / sky.width, height / sky.height);
    title.y = height * TITLE_PLACE;
  };
  const sky = addPicture(parent, 'launch/sky', 0, fit);
  sky.name = 'bgSprite';
  const plane = addPicture(parent, 'launch/plane', 0);
  const title = addPicture(parent, 'launch/title', 0);
  parent.on('box', fit);
  fit();
  return { sky, plane, title };
}

/** Settled when all of it can be drawn. */
export const loadLaunchPicture = () =>
  Promise.all(['launch/sky', 'launch/plane', 'launch/title'].map(loadPicture));

/** These are shown again and again, and never released. */
const pictures = new Map<string, Promise<Frame>>();
const arrived = new Map<string, Frame>();

function loadPicture(path: string): Promise<Frame> {
  const begun = pictures.get(path);
  if (begun) return begun;
  const begins = insist(() => loader.load('picture', path), `${path} did not load:`);
  pictures.set(path, begins);
  begins.then((frame) => arrived.set(path, frame));
  return begins;
}

/** A picture with a file of its own, as soon as it is there. Nothing else waits for it; `late` tells that it came. */
export function addPicture(parent: SceneNode, path: string, y: number, onLoaded?: () => void) {
  const node = parent.addChild(new SceneNode(path));
  node.y = y;
  const sprite = node.addComponent(new Sprite(arrived.get(path)));
  if (sprite.frame) return node;
  loadPicture(path).then((frame) => {
    if (!node.isValid) return;
    sprite.frame = frame;
    onLoaded?.();
  });
  return node;
}
