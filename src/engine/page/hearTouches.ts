import type { TouchHearer } from '../host.ts';

/** Passes the touches and mouse events of the canvas to the game. */
export function hearTouches(canvas: HTMLCanvasElement, hearer: TouchHearer) {
  const place = (event: MouseEvent) => {
    const { left, top } = canvas.getBoundingClientRect();
    return { x: event.clientX - left, y: event.clientY - top };
  };

  /** Ids of the touches that may still be on the screen. */
  const pointers: number[] = [];

  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    // Browsers sometimes don't report the end of a touch. `isPrimary` means that no other finger is on the screen, so
    // all earlier touches have ended.
    if (event.isPrimary) for (const id of pointers.splice(0)) hearer.lose(id);
    pointers.push(event.pointerId);
    // the canvas gets the rest of this touch even if the finger leaves it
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
    // when the page is busy, the browser combines several moves in one event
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
  // Browsers send this event at the end of every touch. If the touch has ended normally, `lose` does nothing.
  canvas.addEventListener('lostpointercapture', (event) => hearer.lose(event.pointerId));
  canvas.addEventListener('pointerleave', () => hearer.hover(null));
  canvas.addEventListener('wheel', (event) => hearer.wheel(place(event), event.deltaY), { passive: true });

  window.addEventListener('blur', hearer.cancelAll);
  document.addEventListener('visibilitychange', () => document.hidden && hearer.cancelAll());

  // Turn off the browser's own reactions to touches: magnifier, selection and menu.
  canvas.addEventListener('touchstart', (event) => event.preventDefault(), { passive: false });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  canvas.style.touchAction = 'none';
}
