import { Button, type LabelOptions, type RichText, type Sprite } from '../../../engine/index.ts';
import { shrinking } from './parts.ts';

/** Space on each side of the caption, as a share of the button's height. */
const MARGIN = 0.3;

/** A button with a caption. Long captions shrink. If the button is disabled, its caption is grey, too. */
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
    shrinking(caption, face.node.width - 2 * MARGIN * face.node.height);
  }

  override get interactable() {
    return super.interactable;
  }

  override set interactable(interactable: boolean) {
    super.interactable = interactable;
    this.caption.set({ style: interactable ? this.#style : 'buttonOff' });
  }
}
