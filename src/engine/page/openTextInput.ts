import type { TextInput, TextInputOptions, TextInputPlace } from '../host.ts';
import { gameElement } from './gameElement.ts';
import { keyboard } from './keyboard.ts';

const KEYBOARDS = { text: 'text', number: 'numeric', phone: 'tel' };
/** Browsers place text lower than the game does, by this number of design units. */
const LIFT = 4;
/** Padding above and below the text, in design units. */
const EDGE = 14;

/** Shows an input element over the game. */
export function openTextInput(options: TextInputOptions, first: TextInputPlace): TextInput {
  const { look, typed, done } = options;
  const input = document.createElement('input');
  input.type = options.hidden ? 'password' : 'text';
  input.inputMode = KEYBOARDS[options.keyboard];
  input.value = options.text;
  input.placeholder = options.placeholder;
  input.autocomplete = 'off';
  // keeps phone keyboards from changing accounts and codes, for example "tom" to "Tom"
  input.autocapitalize = 'off';
  input.autocorrect = false;
  input.enterKeyHint = 'done';
  if (options.maxLength !== undefined) input.maxLength = options.maxLength;
  input.addEventListener('input', () => typed(input.value));
  input.addEventListener('keydown', (event) => {
    // with a Chinese input method, the first Enter only confirms a word
    if (event.key === 'Enter' && !event.isComposing) done();
    if (event.key !== 'Tab') return;
    event.preventDefault();
    done(event.shiftKey ? -1 : 1);
  });
  input.addEventListener('blur', () => done());
  /** Ends the typing when the player touches anything else, before the game handles that touch. */
  const onPointer = (event: PointerEvent) => event.target !== input && done();
  window.addEventListener('pointerdown', onPointer, true);

  const place = ({ x, y, width, height, scale }: TextInputPlace) => {
    keyboard.makeRoom(y + height);
    const corner = gameElement()?.getBoundingClientRect();
    Object.assign(input.style, {
      position: 'fixed',
      boxSizing: 'border-box',
      left: `${(corner?.left ?? 0) + x}px`,
      top: `${(corner?.top ?? 0) + y}px`,
      width: `${width}px`,
      height: `${height}px`,
      padding: `${EDGE * scale}px ${look.margin * scale}px ${(EDGE + LIFT) * scale}px`,
      border: 'none',
      outline: 'none',
      // without this, browsers in dark mode would show white text on the game's white text box
      background: '#fff content-box',
      font: `${look.weight} ${look.size * scale}px ${look.family}`,
      color: look.color,
    });
    // page.css uses this variable to color the placeholder, because `style` can't color it directly
    input.style.setProperty('--placeholder', look.placeholderColor);
  };
  place(first);
  document.body.append(input);
  input.focus();

  return {
    place,
    write(text) {
      if (input.value !== text) input.value = text;
    },
    close() {
      typed(input.value);
      keyboard.close();
      window.removeEventListener('pointerdown', onPointer, true);
      input.remove();
    },
  };
}
