import { ProgressBar } from '../../../engine/index.ts';
import type { LoadingPanel } from '../LoadingPanel.ts';
import { splash } from '../splash.ts';
import { layerFrame } from './frames.ts';
import { group, picture, richText, text } from './parts.ts';

const BAR = { width: 640, height: 48 };
const EDGE = 9;

/** Builds a loading screen. It only uses pictures that are always loaded. */
export function loadingFrame(panel: LoadingPanel) {
  const { height } = layerFrame(panel, { blocks: true });
  splash(panel.node);

  // The progress bar lies on the clouds at the bottom of the picture. On tall screens, the clouds are lower.
  const foot = group(panel.node, 0, -548 - (height - 1334) * 0.2);
  const trough = picture(foot, 'zaderuve_world_loading_progress_bg', 0, 0, BAR).node;
  const fill = picture(trough, 'zaderuve_world_loading_progress', EDGE - BAR.width / 2, 0, {
    width: BAR.width - 2 * EDGE,
    height: BAR.height - 2 * EDGE,
    anchor: [0, 0.5],
  }).node;
  // this plane flies at the end of the progress bar
  const plane = picture(trough, 'loading-plane', 0, 0).node;
  fill.on('box', () => {
    plane.x = fill.x + fill.width;
  });
  panel.proLoading = trough.addComponent(new ProgressBar());
  panel.proLoading.fill = fill;

  const tip = group(foot, 0, 62, 0, 0, 'loadingTips');
  panel.loadingTips = text(tip, '温馨提示', 0, 0, { style: 'body', bold: true, maxWidth: 700 });
  const line = { style: 'body', size: 24 } as const;
  panel.labelTips = richText(foot, '', 0 - BAR.width / 2, -54, { ...line, align: 'left' });
  panel.labelPercent = richText(foot, '1%', BAR.width / 2, -54, { ...line, size: 28, align: 'right' });
}
