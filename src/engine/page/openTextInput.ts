import type { TextInput, TextInputOptions, TextInputPlace } from '../host.ts';
import { gameElement } from './gameElement.ts';
import { keyboard } from './keyboard.ts';

const KEYBOARDS = { text: 'text', number: 'numeric', phone: 'tel' };
/** The browser sets its lines a little lower than the game does. */
const LIFT = 4;
/** Between the ground of the text and the upper and lower edge of its box. */
const EDGE = 14;

/** A real input element over the game. */
export function openTextInput(options: TextInputOptions, first: TextInputPlace): TextInput {
  const { look, typed, done } = options;
  const input = document.createElement('input');
  input.type = options.hidden ? 'password' : 'text';
  input.inputMode = KEYBOARDS[options.keyboard];
  input.value = options.text;
  input.placeholder = options.placeholder;
  input.autocomplete = 'off';
  // phone keyboards would change accounts and codes: "tom" into "Tom" or into a word that they know
  input.autocapitalize = 'off';
  input.autocorrect = false;
  input.enterKeyHint = 'done';
  if (options.maxLength !== undefined) input.maxLength = options.maxLength;
  input.addEventListener('input', () => typed(input.value));
  input.addEventListener('keydown', (event) => {
    // a first Enter may only choose a Chinese word
    if (event.key === 'Enter' && !event.isComposing) done();
    if (event.key !== 'Tab') return;
    event.preventDefault();
    done(event.shiftKey ? -1 : 1);
  });
  input.addEventListener('blur', () => done());
  /** A touch elsewhere finds the whole text: half a word may still have been in the making. */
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
      // like the box below it: browsers that darken pages take both, or the text would be white on white
      background: '#fff content-box',
      font: `${look.weight} ${look.size * scale}px ${look.family}`,
      color: look.color,
    });
    // the page's style sheet gives it to the placeholder, which has no style of its own here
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
