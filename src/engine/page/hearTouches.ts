import type { TouchHearer } from '../host.ts';

/**
 * Fingers and mouse on the canvas. All is passed on inside the browser's own event: only there may the game copy, sound
 * or open the keyboard.
 */
export function hearTouches(canvas: HTMLCanvasElement, hearer: TouchHearer) {
  const place = (event: MouseEvent) => {
    const { left, top } = canvas.getBoundingClientRect();
    return { x: event.clientX - left, y: event.clientY - top };
  };

  /** All pointers since the last one that was alone. */
  const pointers: number[] = [];

  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    // Browsers can fail to report the end of a touch, and give the next one another id. A primary pointer is the only one
    // on the screen, so all earlier touches have ended.
    if (event.isPrimary) for (const id of pointers.splice(0)) hearer.lose(id);
    pointers.push(event.pointerId);
    // so that a finger that leaves the canvas is still heard of
    canvas.setPointerCapture(event.pointerId);
    const { x, y } = place(event);
    hearer.hover(null);
    hearer.down(event.pointerId, x, y, event.timeStamp);
  });
  canvas.addEventListener('pointermove', (event) => {
    if (event.pointerType === 'mouse' && event.buttons === 0) {
      hearer.hover(place(event));
      return;
    }
    // a busy page is told of a whole stroke at once
    const steps = event.getCoalescedEvents?.() ?? [];
    for (const step of steps.length > 0 ? steps : [event]) {
      const { x, y } = place(step);
      hearer.move(event.pointerId, x, y, step.timeStamp);
    }
  });
  canvas.addEventListener('pointerup', (event) => {
    const { x, y } = place(event);
    hearer.up(event.pointerId, x, y, event.timeStamp);
  });
  // Comes after every end; only then is anything left to lose.
  canvas.addEventListener('lostpointercapture', (event) => hearer.lose(event.pointerId));
  canvas.addEventListener('pointerleave', () => hearer.hover(null));
  canvas.addEventListener('wheel', (event) => hearer.wheel(place(event), event.deltaY), { passive: true });

  window.addEventListener('blur', hearer.cancelAll);
  document.addEventListener('visibilitychange', () => document.hidden && hearer.cancelAll());

  // The browser's own answers to a finger: magnifier, selection, menu.
  canvas.addEventListener('touchstart', (event) => event.preventDefault(), { passive: false });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  canvas.style.touchAction = 'none';
}
