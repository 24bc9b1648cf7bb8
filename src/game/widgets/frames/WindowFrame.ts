import type { Button, RichText, SceneNode } from '../../../engine/index.ts';
import type { KyUILogic } from '../../../framework/panels/KyUILogic.ts';
import { type Click, iconButton } from './buttons.ts';
import { group, picture } from './parts.ts';
import { plaque } from './plaque.ts';
import { shade } from './shade.ts';

/** Between the edge of the window and its page. */
const SIDE = 22;
const TOP = 52;
const BOTTOM = 32;
/** A longer title gets smaller. */
const WIDEST_TITLE = 0.72;
const CLOSE = { width: 72, side: 22, top: 14 };

export interface WindowLook {
  /** For a window that gives something. */
  wings?: boolean;
  /** A dark page, for light texts. */
  dark?: boolean;
}

/** A window in the middle of the screen, with its shade, its title and its page. */
export class WindowFrame {
  /** Covers the whole screen below the window and takes its touches. */
  readonly shade: SceneNode;
  /** The window itself, which pops in. */
  readonly node: SceneNode;
  /** Its place is the middle of the page's upper edge: contents go down from there. */
  readonly page: SceneNode;
  /** Its place is the middle of the page's lower edge: buttons go up from there. */
  readonly foot: SceneNode;
  readonly title: RichText;
  /** Moves along the upper edge: title, wings, close button. */
  readonly #edge: SceneNode;

  constructor(
    panel: KyUILogic,
    title: string,
    width: number,
    height: number,
    { wings, dark }: WindowLook = {},
  ) {
    this.shade = shade(panel.node);
    panel.shade = this.shade;
    this.node = picture(panel.node, 'window', 0, 0, { width, height }).node;
    const look = dark ? 'page-dark' : 'page';
    this.page = picture(this.node, look, 0, 0, { width: width - 2 * SIDE, height, anchor: [0.5, 1] }).node;
    this.foot = group(this.node, 0, 0, width - 2 * SIDE);
    this.#edge = group(this.node);
    this.title = plaque(this.#edge, title, { widest: WIDEST_TITLE * width, wings });
    this.height = height;
    panel.scaleToShowPopUINode = this.node;
  }

  get height() {
    return this.node.height;
  }

  set height(height: number) {
    this.pageHeight = height - TOP - BOTTOM;
  }

  get pageHeight() {
    return this.page.height;
  }

  set pageHeight(pageHeight: number) {
    const height = pageHeight + TOP + BOTTOM;
    this.node.height = height;
    this.page.height = pageHeight;
    this.page.y = height / 2 - TOP;
    this.foot.y = BOTTOM - height / 2;
    this.#edge.y = height / 2;
  }

  /** A cross at the corner. It hands over the text "close" unless `click` has one. */
  addClose<Method extends string>([target, method, text = 'close']: Click<Method>): Button {
    const { width, side, top } = CLOSE;
    const x = this.node.width / 2 - side;
    return iconButton(this.#edge, 'coral', 'icon-close', x, -top, { width, click: [target, method, text] });
  }
}
