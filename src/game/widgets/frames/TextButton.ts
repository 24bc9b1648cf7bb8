import { Button, type LabelOptions, type RichText } from '../../../engine/index.ts';

/** A button with a caption, which turns grey with it. */
export class TextButton extends Button {
  static override readonly className: string = 'TextButton';

  readonly #style: LabelOptions['style'];

  constructor(readonly caption: RichText) {
    super();
    this.#style = caption.options.style;
  }

  override get interactable() {
    return super.interactable;
  }

  override set interactable(interactable: boolean) {
    super.interactable = interactable;
    this.caption.set({ style: interactable ? this.#style : 'buttonOff' });
  }
}
