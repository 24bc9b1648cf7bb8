import { textStyles } from '../../../art/ui/text.ts';
import { SceneNode } from '../scene/SceneNode.ts';
import { screen } from '../screen.ts';
import { TEXT_FONT } from '../text/fonts.ts';
import { Label } from '../text/Label.ts';
import { topmost } from '../touch/topmost.ts';
import { Button } from './Button.ts';
import { keyboard } from './keyboard.ts';

export interface TextBoxOptions {
  placeholder?: string;
  maxLength?: number;
  keyboard?: 'text' | 'number' | 'phone';
  /** Shows a dot for each character. */
  hidden?: boolean;
}

const KEYBOARDS = { text: 'text', number: 'numeric', phone: 'tel' };
/** Between the text and the sides of the box. */
const MARGIN = 20;
const LIFT = 4;
const { body } = textStyles;
const PLACEHOLDER = { ...body, fill: textStyles.minor.fill };

/** Browsers hold back what is typed beyond the limit, but not Chinese in the making. Never ends in half an emoji. */
const cut = (text: string, length = text.length) => text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '');

/**
 * A line of text that the player can change. A tap puts a real input element over it, which knows every keyboard
 * and every way to write Chinese; it goes as soon as the player is done. The node emits 'text' at every change.
 */
export class TextBox extends Button {
  static override readonly className: string = 'TextBox';

  #text = '';
  #input: HTMLInputElement | null = null;
  readonly #label = new Label('', { style: body });

  constructor(readonly options: TextBoxOptions = {}) {
    super();
  }

  get text() {
    return this.#text;
  }

  set text(text: string) {
    if (this.#input && this.#input.value !== text) this.#input.value = text;
    if (text === this.#text) return;
    this.#text = text;
    this.#write();
    this.node?.emit('text');
  }

  get isEdited() {
    return this.#input !== null;
  }

  override onAdded() {
    super.onAdded();
    const line = new SceneNode('text');
    line.setAnchor(0, 0.5);
    line.addComponent(this.#label);
    this.node.addChild(line);
    this.onBox();
    this.#write();
  }

  override onBox() {
    const { x, y, width, height } = this.node.box;
    this.#label.node?.setPosition(x + MARGIN, y + height / 2);
    this.#label.set({ maxWidth: Math.max(width - 2 * MARGIN, 0) });
  }

  #write() {
    const { placeholder = '', hidden } = this.options;
    this.#label.set({ style: this.#text ? body : PLACEHOLDER });
    this.#label.text = hidden ? '•'.repeat(this.#text.length) || placeholder : this.#text || placeholder;
  }

  /** Opens the keyboard. Browsers allow that only inside a touch. */
  override click() {
    super.click();
    if (this.#input) return;
    const { placeholder = '', maxLength, keyboard = 'text', hidden } = this.options;
    const input = document.createElement('input');
    input.type = hidden ? 'password' : 'text';
    input.inputMode = KEYBOARDS[keyboard];
    input.value = this.#text;
    input.placeholder = placeholder;
    input.autocomplete = 'off';
    input.enterKeyHint = 'done';
    if (maxLength !== undefined) input.maxLength = maxLength;
    input.addEventListener('input', () => {
      this.text = input.value;
    });
    input.addEventListener('keydown', (event) => {
      // a first Enter may only choose a Chinese word
      if (event.key === 'Enter' && !event.isComposing) this.finish();
    });
    input.addEventListener('blur', this.finish);
    window.addEventListener('pointerdown', this.#onPointer, true);
    this.#input = input;
    this.#label.node.active = false;
    this.#place(input);
    document.body.append(input);
    input.focus();
  }

  /** Takes the input element away and keeps what was written. */
  readonly finish = () => {
    const input = this.#input;
    if (!input) return;
    this.#input = null;
    keyboard.close();
    window.removeEventListener('pointerdown', this.#onPointer, true);
    input.remove();
    this.text = cut(input.value, this.options.maxLength);
    this.#label.node.active = true;
  };

  /** A touch elsewhere finds the whole text: half a word may still have been in the making. */
  readonly #onPointer = (event: PointerEvent) => {
    if (event.target !== this.#input) this.finish();
  };

  override update() {
    if (!this.#input) return;
    const { x, y, width, height } = this.node.worldBox;
    if (topmost({ x: x + width / 2, y: y + height / 2 }) === this.node) this.#place(this.#input);
    else this.finish();
  }

  override onDisable() {
    super.onDisable();
    this.finish();
  }

  #place({ style }: HTMLInputElement) {
    const box = this.node.worldBox;
    keyboard.makeRoom(box.y);
    const corner = screen.toPage(box.x, box.y + box.height);
    const scale = (corner.scale * box.width) / this.node.width;
    Object.assign(style, {
      position: 'fixed',
      boxSizing: 'border-box',
      left: `${corner.x}px`,
      top: `${corner.y}px`,
      width: `${box.width * corner.scale}px`,
      height: `${box.height * corner.scale}px`,
      // the browser sets its lines a little lower than the label does
      padding: `0 ${MARGIN * scale}px ${LIFT * scale}px`,
      border: 'none',
      outline: 'none',
      background: 'none',
      font: `${body.weight} ${body.size * scale}px ${TEXT_FONT}`,
      color: body.fill[0],
    });
    // the page's style sheet gives it to the placeholder, which has no style of its own here
    style.setProperty('--placeholder', PLACEHOLDER.fill[0]);
  }
}
