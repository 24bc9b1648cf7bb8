import { Button, type LabelOptions, type RichText, type Sprite } from '../../../engine/index.ts';

/** Left and right of the caption, as a share of the height. */
const MARGIN = 0.3;

/** A button with a caption, which turns grey with it and gets smaller when it needs more room than there is. */
export class TextButton extends Button {
  static override readonly className: string = 'TextButton';

  readonly #style: LabelOptions['style'];

  constructor(
    readonly caption: RichText,
    override readonly face: Sprite,
  ) {
    super();
    this.label = caption.node;
    this.#style = caption.options.style;
    caption.node.on('box', this.#fit, this);
  }

  #fit() {
    const { caption, face } = this;
    const room = face.node.width - 2 * MARGIN * face.node.height;
    caption.node.scale = Math.min(room / caption.node.width, 1);
  }

  override get interactable() {
    return super.interactable;
  }

  override set interactable(interactable: boolean) {
    super.interactable = interactable;
    this.caption.set({ style: interactable ? this.#style : 'buttonOff' });
  }
}
