import { screen } from '../screen.ts';
import { touches } from './touches.ts';

/**
 * Hears fingers and mouse on the canvas. All is passed on inside the browser's own event: only there may the game
 * copy, sound or open the keyboard.
 */
export function openTouch(canvas: HTMLCanvasElement) {
  const place = (event: MouseEvent) => screen.fromPage(event.clientX, event.clientY);

  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    // so that a finger that leaves the canvas is still heard of
    canvas.setPointerCapture(event.pointerId);
    const { x, y } = place(event);
    touches.hover(null);
    touches.down(event.pointerId, x, y, event.timeStamp);
  });
  canvas.addEventListener('pointermove', (event) => {
    if (event.pointerType === 'mouse' && event.buttons === 0) {
      touches.hover(place(event));
      return;
    }
    // a busy page is told of a whole stroke at once
    const steps = event.getCoalescedEvents?.() ?? [];
    for (const step of steps.length > 0 ? steps : [event]) {
      const { x, y } = place(step);
      touches.move(event.pointerId, x, y, step.timeStamp);
    }
  });
  canvas.addEventListener('pointerup', (event) => {
    const { x, y } = place(event);
    touches.up(event.pointerId, x, y, event.timeStamp);
  });
  // Comes after every end; only then is anything left to lose.
  canvas.addEventListener('lostpointercapture', (event) => touches.lose(event.pointerId));
  canvas.addEventListener('pointerleave', () => touches.hover(null));
  canvas.addEventListener('wheel', (event) => touches.wheel(place(event), event.deltaY), { passive: true });

  window.addEventListener('blur', touches.cancelAll);
  document.addEventListener('visibilitychange', () => document.hidden && touches.cancelAll());

  // The browser's own answers to a finger: magnifier, selection, menu.
  canvas.addEventListener('touchstart', (event) => event.preventDefault(), { passive: false });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  canvas.style.touchAction = 'none';
}
