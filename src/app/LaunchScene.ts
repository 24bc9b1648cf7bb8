import {
  Drawing,
  Label,
  type LabelOptions,
  loader,
  ProgressBar,
  RichText,
  SceneNode,
  Sprite,
} from '../engine/index.ts';
import { credits } from './credits.ts';
import { fitScreen } from './fitScreen.ts';
import { KyGameApp } from './KyGameApp.ts';

/** The palest tone of the sky. The page has it before any script runs, so that nothing flashes. */
export const PALE_SKY = 0xeaf8ff;

/** Everything on this picture is placed in shares of the height, so that it breathes on tall phones. */
export function makeLaunchScene(scene: SceneNode) {
  const { width, height } = fitScreen();
  const middle = width / 2;

  const picture = scene.addChild(new SceneNode('picture'));
  picture.setPosition(middle, 0);
  addPicture(picture, 'launch/sky', height / 2, (sky) => {
    sky.scale = Math.max(width / sky.width, height / sky.height);
  });
  addPicture(picture, 'launch/plane', height * 0.5);
  addPicture(picture, 'launch/title', height * 0.835);

  addText(picture, height * 0.2, '初始化网络中,请稍等...', { style: 'caption', size: 28 });
  const advice = { style: 'body', size: 22, color: '#2b386e' } as const;
  addText(picture, 132, '抵制不良游戏，拒绝盗版游戏，注意自我保护，谨防受骗上当。', advice);
  addText(picture, 98, '适当游戏益脑，沉迷游戏伤身，合理安排时间，享受健康生活。', advice);
  const line = Object.entries(credits).map(([caption, value]) => `${caption}：${value || '—'}`);
  addText(picture, 48, line.join('  '), { style: 'minor', maxWidth: width - 32, wrap: true });

  const download = scene.addChild(new SceneNode('download'));
  download.setPosition(middle, height * 0.24);
  const bar = addBar(download);
  const tips = addText(download, 60, '正在玩命下载资源中', { style: 'caption', size: 26 }, RichText);
  const percent = addText(download, 0, '1%', { style: 'number' }, RichText);

  const cover = scene.addChild(new SceneNode('cover'));
  cover.addComponent(new Drawing()).rectangle({ x: 0, y: 0, width, height }, PALE_SKY);

  const app = new KyGameApp();
  app.firstWhiteSpr = cover;
  app.downLoadLayer = download;
  app.proLoading = bar;
  app.labelTips = tips;
  app.labelPercent = percent;
  scene.addChild(new SceneNode('KyGameApp')).addComponent(app);
}

function addPicture(parent: SceneNode, path: string, y: number, arrived?: (node: SceneNode) => void) {
  const node = parent.addChild(new SceneNode(path));
  node.y = y;
  const sprite = node.addComponent(new Sprite());
  loader.load('picture', path).then(
    (frame) => {
      if (!node.isValid) return;
      sprite.frame = frame;
      arrived?.(node);
    },
    // the start goes on without its picture
    (error) => console.warn(error),
  );
}

function addText<Kind extends Label = Label>(
  parent: SceneNode,
  y: number,
  text: string,
  options: LabelOptions,
  Kind: new (text: string, options: LabelOptions) => Kind = Label as never,
): Kind {
  const node = parent.addChild(new SceneNode(text));
  node.y = y;
  return node.addComponent(new Kind(text, options));
}

function addBar(parent: SceneNode) {
  const [width, height] = [480, 28];
  const trough = parent.addChild(new SceneNode('trough'));
  trough.addComponent(new Drawing()).rectangle({ x: -width / 2, y: -height / 2, width, height }, 0x20377f);
  const fill = trough.addChild(new SceneNode('fill'));
  fill.setAnchor(0, 0.5);
  fill.setPosition(4 - width / 2, 0);
  fill.setSize(width - 8, height - 8);
  const bar = trough.addComponent(new ProgressBar());
  bar.fill = fill;
  return bar;
}
