/**
 * Some browsers shrink the page to make room for the keyboard. The game keeps its size then, and moves up as far as
 * it takes to see what is being typed.
 */

import { gameElement } from './gameElement.ts';

/** Between the text box and the keyboard. */
const GAP = 8;
/** The page gets its height back a moment after the last letter, if at all. */
const LONGEST_CLOSING = 1000;

/** Width of the page while the game is held at its size. */
let pageWidth = 0;
let lift = 0;
let closing: ReturnType<typeof setTimeout> | undefined;

function restoreSize() {
  cancelRestore();
  pageWidth = lift = 0;
  const style = gameElement()?.style;
  for (const name of ['width', 'height', 'max-width', 'bottom', 'top']) style?.removeProperty(name);
}

function cancelRestore() {
  clearTimeout(closing);
  window.removeEventListener('resize', restoreSize);
}

export const keyboard = {
  /** In each frame in which the player types. `bottom` is the lower edge of the text box in the game's element. */
  makeRoom(bottom: number) {
    const element = gameElement();
    // beside a mouse there is a real one, and the page changes only with its window
    if (!element || !matchMedia('(pointer: coarse)').matches) return;
    cancelRestore();
    // the device was turned
    if (pageWidth !== 0 && pageWidth !== window.innerWidth) restoreSize();
    const { width, height, top } = element.getBoundingClientRect();
    if (pageWidth === 0) {
      const size = { width: `${width}px`, height: `${height}px`, maxWidth: 'none', bottom: 'auto' };
      Object.assign(element.style, size);
      pageWidth = window.innerWidth;
    }
    const end = top + bottom + lift + GAP;
    const needed = Math.max(end - document.documentElement.clientHeight, 0);
    if (needed === lift) return;
    lift = needed;
    element.style.top = `${0 - lift}px`;
  },

  close() {
    if (pageWidth === 0) return;
    closing = setTimeout(restoreSize, LONGEST_CLOSING);
    window.addEventListener('resize', restoreSize);
  },
};
