/*
 * Shows a line of text with a Label and swaps it for the host's own input while the user edits. A
 * click opens that input, and `#input` is non-null exactly as long as it is in use. What the user
 * types passes through the `text` setter, which redraws the label and emits the event. Leaving the
 * field, disabling the node or covering it all end in `finish`, which closes the input and shows
 * the label again.
 */
import { textStyles } from '../../../art/ui/text.ts';
import { host, type TextInput } from '../host.ts';
import { SceneNode } from '../scene/SceneNode.ts';
import { world } from '../scene/world.ts';
import { screen } from '../screen.ts';
import { TEXT_FONT } from '../text/fonts.ts';
import { Label } from '../text/Label.ts';
import { topmost } from '../touch/topmost.ts';
import { Button } from './Button.ts';

export interface TextBoxOptions {
  placeholder?: string;
  /**
   * Counted in UTF-16 units, so an emoji such as 😀 takes two. Applied when editing ends; the
   * `text` setter itself doesn't shorten.
   */
  maxLength?: number;
  keyboard?: 'text' | 'number' | 'phone';
  /** True to show a dot for each character, for passwords. */
  hidden?: boolean;
}

const MARGIN = 20;
const { body } = textStyles;
const PLACEHOLDER = { ...body, fill: textStyles.minor.fill };

/** Shortens a text without cutting an emoji in half. Some hosts accept texts longer than `maxLength`. */
const cut = (text: string, length = text.length) => text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '');

/** A line of text. A tap opens the browser's or phone's text box to edit it. The node emits 'text' at every change. */
export class TextBox extends Button {
  static override readonly className: string = 'TextBox';

  #text = '';
  #input: TextInput | null = null;
  readonly #label = new Label('', { style: body });

  constructor(readonly options: TextBoxOptions = {}) {
    super();
  }

  get text() {
    return this.#text;
  }

  set text(text: string) {
    // Comes before the comparison, so that an open input receives the text even if `#text` already
    // equals it.
    this.#input?.write(text);
    if (text === this.#text) return;
    this.#text = text;
    this.#write();
    this.node?.emit('text');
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

  /** Opens the keyboard. Browsers allow this only in response to a touch. */
  override click() {
    super.click();
    if (this.#input) return;
    const { placeholder = '', maxLength, keyboard = 'text', hidden = false } = this.options;
    this.#label.node.active = false;
    this.#input = host.openTextInput(
      {
        ...{ text: this.#text, placeholder, maxLength, keyboard, hidden },
        look: {
          ...{ weight: body.weight, size: body.size, family: TEXT_FONT, margin: MARGIN },
          ...{ color: body.fill[0], placeholderColor: PLACEHOLDER.fill[0] },
        },
        typed: (text) => {
          this.text = text;
        },
        done: (step) => {
          this.finish();
          if (step) this.#openNeighbor(step);
        },
      },
      this.#place(),
    );
  }

  /** Closes the host's text box and keeps the text. */
  readonly finish = () => {
    const input = this.#input;
    if (!input) return;
    // Cleared before `close`, so that a repeated call of `finish` returns at once and the
    // shortened text below isn't written to a closed input.
    this.#input = null;
    input.close();
    // Shortened only after `close`, because text that arrives through `typed` during closing must
    // be cut too.
    this.text = cut(this.#text, this.options.maxLength);
    this.#label.node.active = true;
  };

  #openNeighbor(step: number) {
    const all: TextBox[] = [];
    world.root.forEach((node) => {
      const box = node.getComponent(TextBox);
      if (box) all.push(box);
    });
    const boxes = all.filter((box) => box.#isReachable());
    // Wraps around at both ends. With three boxes, step 1 from the last gives 3 % 3 = 0, the
    // first; step -1 from the first gives -1, which `at` reads as the last.
    boxes.at((boxes.indexOf(this) + step) % boxes.length)?.click();
  }

  /**
   * Tests only the centre of the box: if another node is on top there, the box counts as covered.
   */
  #isReachable() {
    const { x, y, width, height } = this.node.worldBox;
    return topmost({ x: x + width / 2, y: y + height / 2 }) === this.node;
  }

  override update() {
    if (!this.#input) return;
    if (this.#isReachable()) this.#input.place(this.#place());
    else this.finish();
  }

  override onDisable() {
    super.onDisable();
    this.finish();
  }

  /**
   * Starts from the top edge, y + height, because scene coordinates grow upward. `scale` includes
   * the node's own scaling: a node 400 wide that covers 200 in the world, at a screen scale of 2,
   * gives 2 * 200 / 400 = 1.
   */
  #place() {
    const box = this.node.worldBox;
    const { x, y, scale } = screen.toFrame(box.x, box.y + box.height);
    return {
      ...{ x, y, width: box.width * scale, height: box.height * scale },
      scale: (scale * box.width) / this.node.width,
    };
  }
}
