import { type Frame, loader, SceneNode, Sprite } from '../engine/index.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { insist } from '../framework/resources/insist.ts';
import { TITLE_PLACE } from './titlePlace.ts';

/** Adds the launch picture: sky, plane and title. It is shown at the start and behind the login. */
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

/** Resolves when all parts of the launch picture can be drawn. */
export const loadLaunchPicture = () =>
  Promise.all(['launch/sky', 'launch/plane', 'launch/title'].map(loadPicture));

/** Pictures that are loaded or loading, by path. */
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

/** Adds a node with a picture. Calls `onLoaded` if the picture had to be loaded first. */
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
