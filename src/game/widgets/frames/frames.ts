/** The frames that panels begin with. Each fits itself to the screen. */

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

/** For questions and short messages. */
export const boxFrame = (panel: KyUILogic, title: string, height: number, look?: WindowLook) =>
  new WindowFrame(panel, title, BOX_WIDTH, height, look);

/** For everything else that pops up. */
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
 * The whole screen without a look: loading screens, and the layers of rooms. `isFluid` is for one whose parts all keep
 * to its middle or to an `edge`.
 */
export function layerFrame(panel: KyUILogic, { blocks = false, isFluid = false } = {}): SceneNode {
  const { width, height } = KyAppDefine.fixResolutionSize;
  panel.node.setSize(width, height);
  panel.node.addComponent(new ScreenLayer(isFluid));
  if (blocks) panel.node.addComponent(new Blocker());
  return panel.node;
}

type Side = -1 | 0 | 1;

/**
 * A node that is the edge or corner of a layer in a direction, as in `edge(layer, 0, -1)` for the lower edge, and stays
 * there when the layer changes its size. With 0 and 0 it covers the layer.
 */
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

/** A node at the origin of the field of play, in a layer as large as the screen. */
export const fieldOrigin = (layer: SceneNode) =>
  group(edge(layer, 0, -1), -KyAppDefine.designResolutionSize.width / 2);

/** Of the ground's upper and lower edge. */
const LIGHT = 0x2f86f0;
const DEEP = 0x17469f;

/** The blue of a whole page. As shades do, it reaches beyond the screen, because the window can change. */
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

/** The way back from a page: on a tablet too it stands at the edge of the design, not of the screen. */
export const backButton = <Method extends string>(strip: SceneNode, click: Click<Method>) =>
  iconButton(strip, 'sky', 'icon-left', 60 - KyAppDefine.designResolutionSize.width / 2, 0, { click });

const STRIP = 112;
const MARGIN = 16;
/** A page comes up from so far below its place. */
const RISE = 60;

export interface PageFrame {
  /** Its place is the middle of its upper edge. It is as wide as the design, and takes all the height there is. */
  page: SceneNode;
  title: RichText;
  back: Button | null;
}

/**
 * A screen of its own, as shop, bag and mail are, with title and back button above the page. `hasBar` is for one that
 * brings the bar of amounts where there is none, `bare` for contents that take the whole width, without an inset page.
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

/** Gives the node of a list's cell its ground. */
export function rowFrame(cell: SceneNode, width: number, height: number, look: FrameName = 'card'): Sprite {
  cell.setSize(width, height);
  return picture(cell, look, 0, 0, { width, height });
}
