import {
  Drawing,
  host,
  Label,
  type LabelOptions,
  loadFonts,
  ProgressBar,
  RichText,
  SceneNode,
} from '../engine/index.ts';
import { credits } from './credits.ts';
import { fitScreen } from './fitScreen.ts';
import type { KyGameApp } from './KyGameApp.ts';
import { addLaunchPicture, loadLaunchPicture } from './launchPicture.ts';
import { PagePicture } from './PagePicture.ts';

/** The parts of the launch scene that `KyGameApp` changes while the game loads. */
export type LaunchParts = Pick<
  KyGameApp,
  | 'firstWhiteSpr'
  | 'coveredSince'
  | 'waitingText'
  | 'downLoadLayer'
  | 'proLoading'
  | 'labelTips'
  | 'labelPercent'
>;

export function makeLaunchScene(scene: SceneNode): LaunchParts {
  const { width, height } = fitScreen();
  const middle = width / 2;

  const picture = scene.addChild(new SceneNode('picture'));
  picture.setPosition(middle, height / 2);
  addLaunchPicture(picture);

  const print = scene.addChild(new SceneNode('print'));
  print.setPosition(middle, 0);
  const waiting = print.addChild(new SceneNode('waiting'));
  const fonts = loadFonts('launch');
  // adds the texts when their fonts are loaded
  fonts.then(() => {
    if (!print.isValid) return;
    addText(waiting, height * 0.2, '初始化网络中,请稍等...', { style: 'caption', size: 28 });
    addSmallPrint(print, width);
  });

  const download = scene.addChild(new SceneNode('download'));
  download.active = false;
  download.setPosition(middle, height * 0.25);
  const bar = addBar(download);
  const tips = addText(download, 60, '正在玩命下载资源中', { style: 'caption', size: 26 }, RichText);
  const percent = addText(download, 0, '1%', { style: 'caption', size: 24 }, RichText);

  const cover = scene.addChild(new SceneNode('cover'));
  cover.addComponent(new PagePicture(Promise.all([loadLaunchPicture(), fonts])));

  return {
    firstWhiteSpr: cover,
    coveredSince: host.steady(),
    waitingText: waiting,
    downLoadLayer: download,
    proLoading: bar,
    labelTips: tips,
    labelPercent: percent,
  };
}

function addSmallPrint(print: SceneNode, width: number) {
  const advice = { style: 'body', size: 22, color: '#2b386e' } as const;
  addText(print, 132, '抵制不良游戏，拒绝盗版游戏，注意自我保护，谨防受骗上当。', advice);
  addText(print, 98, '适当游戏益脑，沉迷游戏伤身，合理安排时间，享受健康生活。', advice);
  const line = Object.entries(credits).map(([caption, value]) => `${caption}：${value || '—'}`);
  addText(print, 48, line.join('  '), { style: 'minor', maxWidth: width - 32, wrap: true });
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

/** Adds a progress bar. It is drawn with shapes, because the pictures of the interface aren't loaded yet. */
function addBar(parent: SceneNode) {
  const [width, height, margin] = [480, 40, 6];
  const trough = parent.addChild(new SceneNode('trough'));
  trough.setSize(width, height);
  const ink = { width: 4, color: 0x14245a };
  trough.addComponent(new Drawing()).rectangle(trough.box, 0x20377f, ink, height / 2);
  const fill = trough.addChild(new SceneNode('fill'));
  fill.setAnchor(0, 0.5);
  fill.setPosition(margin - width / 2, 0);
  const drawing = fill.addComponent(new Drawing());
  fill.on('box', () => {
    const { box } = fill;
    drawing.clear();
    drawing.rectangle(box, 0xffa91c, undefined, box.height / 2);
    drawing.rectangle({ ...box, y: 0, height: box.height / 2 }, 0xffdd45, undefined, box.height / 4);
  });
  fill.setSize(width - 2 * margin, height - 2 * margin);
  const bar = trough.addComponent(new ProgressBar());
  bar.fill = fill;
  return bar;
}
