import type { Button, RichText, SceneNode } from '../../../engine/index.ts';
import type { KyUILogic } from '../../../framework/panels/KyUILogic.ts';
import { type Click, iconButton } from './buttons.ts';
import { group, picture } from './parts.ts';
import { plaque } from './plaque.ts';
import { shade } from './shade.ts';

/** Distances from the edges of the window to its page. The page is the area for the contents. */
const SIDE = 22;
const TOP = 52;
const BOTTOM = 32;
/** Maximum width of the title, as a share of the window. Longer titles shrink. */
const WIDEST_TITLE = 0.72;
const CLOSE = { width: 72, side: 22, top: 14 };

export interface WindowLook {
  /** True to add wings to the title, for windows with rewards. */
  wings?: boolean;
  /** True for a dark background, for windows with light texts. */
  dark?: boolean;
}

/** A window with a title and a page for its contents. A shade darkens the screen behind it. */
export class WindowFrame {
  /** Darkens the screen behind the window and blocks touches there. */
  readonly shade: SceneNode;
  /** The window itself, which grows when it opens. */
  readonly node: SceneNode;
  /** Page for the contents. Its origin is the middle of its upper edge, so contents have negative y. */
  readonly page: SceneNode;
  /** Node for the buttons. Its origin is the middle of the lower edge of `page`, so buttons have positive y. */
  readonly foot: SceneNode;
  readonly title: RichText;
  /** Holds the title, the wings beside it, and the close button. */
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

  /** Adds a close button in the corner. A tap calls `method` and passes `text` to it. */
  addClose<Method extends string>([target, method, text = 'close']: Click<Method>): Button {
    const { width, side, top } = CLOSE;
    const x = this.node.width / 2 - side;
    return iconButton(this.#edge, 'coral', 'icon-close', x, -top, { width, click: [target, method, text] });
  }
}
