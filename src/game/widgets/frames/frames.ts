/** Builds the frames of panels: windows, full-screen panels, and empty layers as large as the screen. */

import {
  Blocker,
  type Button,
  cubicOut,
  Drawing,
  moveBy,
  Pin,
  type RichText,
  type SceneNode,
  Sprite,
} from '../../../engine/index.ts';
import { KyAppDefine } from '../../../framework/KyAppDefine.ts';
import type { KyUILogic } from '../../../framework/panels/KyUILogic.ts';
import { topBarEnd } from '../topBar.ts';
import { type Click, iconButton } from './buttons.ts';
import { type FrameName, frame, group, picture } from './parts.ts';
import { plaque } from './plaque.ts';
import { ScreenLayer } from './ScreenLayer.ts';
import { WindowFrame, type WindowLook } from './WindowFrame.ts';

const BOX_WIDTH = 560;
const WINDOW_WIDTH = 694;

/** Makes a small window, for questions and short messages. */
export const boxFrame = (panel: KyUILogic, title: string, height: number, look?: WindowLook) =>
  new WindowFrame(panel, title, BOX_WIDTH, height, look);

/** Makes a window. It has a close button if `close` is set. */
export function windowFrame<Method extends string = never>(
  panel: KyUILogic,
  title: string,
  height: number,
  { close, width = WINDOW_WIDTH, ...look }: { close?: Click<Method>; width?: number } & WindowLook = {},
) {
  const frame = new WindowFrame(panel, title, width, height, look);
  if (close) frame.addClose(close);
  return frame;
}

/**
 * Makes an empty layer as large as the screen. With `blocks`, it blocks touches on everything below it. `isFluid` lets
 * the game adapt to a new screen size while this layer is open. For that, all contents of the layer must be centered or
 * attached to an `edge`.
 */
export function layerFrame(panel: KyUILogic, { blocks = false, isFluid = false } = {}): SceneNode {
  const { width, height } = KyAppDefine.fixResolutionSize;
  panel.node.setSize(width, height);
  panel.node.addComponent(new ScreenLayer(isFluid));
  if (blocks) panel.node.addComponent(new Blocker());
  return panel.node;
}

type Side = -1 | 0 | 1;

/** Adds a node that stays at an edge or a corner of a layer. For example, `edge(layer, 0, -1)` is the lower edge. */
export function edge(layer: SceneNode, right: Side, up: Side, name = ''): SceneNode {
  const node = group(layer, 0, 0, 0, 0, name);
  const margin = (isKept: boolean) => (isKept ? 0 : null);
  const pin = new Pin({
    left: margin(right <= 0),
    right: margin(right >= 0),
    bottom: margin(up <= 0),
    top: margin(up >= 0),
  });
  node.addComponent(pin).align();
  return node;
}

/** Adds a node at the origin of the targets' coordinates. `layer` must be as large as the screen. */
export const fieldOrigin = (layer: SceneNode) =>
  group(edge(layer, 0, -1), -KyAppDefine.designResolutionSize.width / 2);

/** Color of the area above the background picture of a full-screen panel. */
const LIGHT = 0x2f86f0;
/** Color of the area below the background picture of a full-screen panel. */
const DEEP = 0x17469f;

/** Adds the blue background of a full-screen panel. It is larger than the screen, in case the browser window grows. */
export function pageGround(screen: SceneNode): SceneNode {
  const { width, height } = screen;
  const ground = picture(screen, 'shelf', 0, 0, { width: 2 * width, height }).node;
  const extend = (y: number, color: number) => {
    group(ground, 0, y).addComponent(new Drawing()).rectangle(ground.box, color);
  };
  extend(height, LIGHT);
  extend(0 - height, DEEP);
  return ground;
}

/** Makes the back button of a full-screen panel. On wide screens, it is not at the edge, but closer to the middle. */
export const backButton = <Method extends string>(strip: SceneNode, click: Click<Method>) =>
  iconButton(strip, 'sky', 'icon-left', 60 - KyAppDefine.designResolutionSize.width / 2, 0, { click });

const STRIP = 112;
const MARGIN = 16;
/** Distance by which the contents of a full-screen panel move up when it opens. */
const RISE = 60;

export interface PageFrame {
  /** Node for the contents, 750 design units wide. Its origin is the middle of its upper edge. */
  page: SceneNode;
  title: RichText;
  back: Button | null;
}

/**
 * Makes a full-screen panel like the shop: a page for the contents, with a title and a back button above it. With
 * `hasBar`, the page leaves room for the bar with the player's gold; the panel must add the bar itself. With `bare`,
 * the page has no margins and no background.
 */
export function pageFrame<Method extends string = never>(
  panel: KyUILogic,
  title: string,
  { back, hasBar, bare }: { back?: Click<Method>; hasBar?: true; bare?: true } = {},
): PageFrame {
  const screen = layerFrame(panel, { blocks: true });
  const { width, height } = screen;
  panel.fullScreenBackground = pageGround(screen);
  const top = height / 2 - topBarEnd(hasBar);
  const strip = group(screen, 0, top - STRIP / 2, width, STRIP);
  const margin = bare ? 0 : MARGIN;
  const page = group(
    screen,
    0,
    top - STRIP,
    KyAppDefine.designResolutionSize.width - 2 * margin,
    top - STRIP + height / 2 - margin,
    'page',
  );
  page.setAnchor(0.5, 1);
  if (KyAppDefine.bEffectOpen) {
    page.y -= RISE;
    page.runAction(moveBy(0.2, 0, RISE, cubicOut));
  }
  if (!bare) page.addComponent(new Sprite(frame('page'), { kind: 'sliced' }));
  return {
    page,
    title: plaque(strip, title),
    back: back ? backButton(strip, back) : null,
  };
}

/** Sets the size of a list's cell and adds its background. */
export function rowFrame(cell: SceneNode, width: number, height: number, look: FrameName = 'card'): Sprite {
  cell.setSize(width, height);
  return picture(cell, look, 0, 0, { width, height });
}
