import { NineSliceSprite, Sprite as PlainPicture, Texture } from 'pixi.js';
import { Component } from '../scene/Component.ts';
import { FilledPicture, type Filling } from './FilledPicture.ts';
import type { Frame } from './Frame.ts';
import { WidePicture } from './WidePicture.ts';

export interface SpriteOptions {
  /**
   * `sliced` stretches only the middle of the picture. `across`, `around` and `glint` show only a part of the picture,
   * as `filled` says. `wide` is for pictures that cover much of the screen. `sunlit` is like `wide`, but adds sunlight.
   */
  kind?: 'simple' | 'sliced' | 'wide' | 'sunlit' | Filling;
  /**
   * Determines the node's size: `whole` uses the size of the picture, `trimmed` its size without transparent edges.
   * With `fixed`, other code sets the size.
   */
  sizing?: 'whole' | 'trimmed' | 'fixed';
  /** Use `add` for light effects, and `none` for pictures without transparent parts. */
  blend?: Blend;
  /**
   * How much of the picture is shown, from 0 to 1. With `glint`, the position of the light that crosses the picture.
   */
  filled?: number;
}

type Blend = 'normal' | 'add' | 'none';
type View = PlainPicture | NineSliceSprite | FilledPicture | WidePicture;

/**
 * Shows a picture. The node gets the size of the picture. If other code sets the node's size, the picture is stretched
 * to it instead.
 */
export class Sprite extends Component {
  static override readonly className: string = 'Sprite';

  #frame: Frame | null;
  #kind: NonNullable<SpriteOptions['kind']>;
  #sizing: SpriteOptions['sizing'];
  #filled: number;
  #view: View;
  #measuring = false;

  constructor(frame: Frame | null = null, options: SpriteOptions = {}) {
    super();
    this.#frame = frame;
    this.#kind = options.kind ?? 'simple';
    this.#sizing = options.sizing;
    this.#filled = options.filled ?? 1;
    this.#view = createView(this.#kind);
    if (options.blend) this.blend = options.blend;
  }

  get frame() {
    return this.#frame;
  }

  /** Without a frame, nothing is drawn, and the node keeps its size. */
  set frame(frame: Frame | null) {
    if (frame === this.#frame) return;
    this.#frame = frame;
    if (this.node) this.#show();
  }

  get kind() {
    return this.#kind;
  }

  set kind(kind: NonNullable<SpriteOptions['kind']>) {
    if (kind === this.#kind) return;
    const old = this.#view;
    this.#kind = kind;
    this.#view = createView(kind);
    this.#view.blendMode = old.blendMode;
    letGo(old);
    if (!this.node) return;
    this.node.removeView(old);
    this.#show();
    this.onSwitched();
  }

  get sizing() {
    return this.#sizing ?? 'whole';
  }

  set sizing(sizing: NonNullable<SpriteOptions['sizing']>) {
    this.#sizing = sizing;
    if (this.node) this.#show();
  }

  get blend(): Blend {
    const { blendMode } = this.#view;
    return blendMode === 'add' || blendMode === 'none' ? blendMode : 'normal';
  }

  set blend(blend: Blend) {
    this.#view.blendMode = blend;
  }

  get filled() {
    return this.#filled;
  }

  set filled(share: number) {
    const filled = Math.min(Math.max(share, 0), 1);
    if (filled === this.#filled) return;
    this.#filled = filled;
    if (this.node) this.#place();
  }

  override onAdded() {
    // keep the node's size if other code has already set it
    this.#sizing ??= this.node.width > 0 || this.node.height > 0 ? 'fixed' : 'whole';
    this.#show();
  }

  override onBox() {
    if (this.#measuring) return;
    const { width, height } = this.#frame?.part(this.#sizing === 'trimmed') ?? { width: 0, height: 0 };
    if (width !== this.node.width || height !== this.node.height) this.#sizing = 'fixed';
    this.#place();
  }

  override onSwitched() {
    if (this.enabled) this.node.addView(this.#view);
    else this.node.removeView(this.#view);
  }

  override onDestroy() {
    letGo(this.#view);
  }

  #show() {
    const frame = this.#frame;
    if (this.#view instanceof PlainPicture) this.#view.texture = frame?.texture ?? Texture.EMPTY;
    else this.#view.visible = frame !== null;
    if (!frame) return;
    if (this.#sizing !== 'fixed') {
      const { width, height } = frame.part(this.#sizing === 'trimmed');
      this.#measuring = true;
      this.node.setSize(width, height);
      this.#measuring = false;
    }
    this.#place();
  }

  /** Fits the picture to the node's box. */
  #place() {
    const frame = this.#frame;
    if (!frame) return;
    const view = this.#view;
    const { width, height, anchorX, anchorY } = this.node;
    if (view instanceof PlainPicture) {
      const part = frame.part(this.#sizing === 'trimmed');
      const { orig } = frame.texture;
      view.anchor.set(
        (part.x + anchorX * part.width) / orig.width,
        (part.y + (1 - anchorY) * part.height) / orig.height,
      );
      view.scale.set(width / part.width, height / part.height);
      return;
    }
    const [left, top] = [0 - anchorX * width, 0 - (1 - anchorY) * height];
    if (view instanceof FilledPicture) {
      view.fit(frame, this.#kind as Filling, this.#filled, { x: left, y: top, width, height });
      return;
    }
    if (view instanceof WidePicture) {
      view.fit(frame, { x: left, y: top, width, height });
      return;
    }
    const { bleed, slice } = frame;
    if (view.texture !== frame.texture) {
      view.texture = frame.texture;
      view.leftWidth = slice?.left ?? 0;
      view.topHeight = slice?.top ?? 0;
      view.rightWidth = slice?.right ?? 0;
      view.bottomHeight = slice?.bottom ?? 0;
    }
    view.position.set(left - bleed, top - bleed);
    view.setSize(width + 2 * bleed, height + 2 * bleed);
  }
}

function createView(kind: NonNullable<SpriteOptions['kind']>): View {
  if (kind === 'simple') return new PlainPicture(Texture.EMPTY);
  if (kind === 'sliced') return new NineSliceSprite({ texture: Texture.EMPTY });
  if (kind === 'wide' || kind === 'sunlit') return new WidePicture(kind === 'sunlit');
  return new FilledPicture();
}

function letGo(view: View) {
  view.unload();
  if (view instanceof WidePicture) view.destroyShader();
}
