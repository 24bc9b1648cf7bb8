/** Keeps the text box visible while the keyboard is open. The game moves up, but keeps its size. */

import { gameElement } from './gameElement.ts';

/** Pixels between the text box and the keyboard. */
const GAP = 8;
/** The game moves up while the keyboard is open. After typing, it moves back within this many milliseconds. */
const LONGEST_CLOSING = 1000;

/** Width of the page when typing began. 0 while the game has its normal size. */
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
  /**
   * Moves the game up if the keyboard would cover the text box. Call this in each frame while the player types.
   * `bottom` is the lower edge of the text box, relative to the game's element.
   */
  makeRoom(bottom: number) {
    const element = gameElement();
    // devices with a mouse have a real keyboard, which doesn't cover the page
    if (!element || !matchMedia('(pointer: coarse)').matches) return;
    cancelRestore();
    // if the device was turned, lets the game adapt to the page's new width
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
