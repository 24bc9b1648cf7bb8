/** Phases of a touch in the shooting area of a room. A canceled touch counts as ended. */
export enum TouchPhase {
  TOUCH_BEGAN = 1,
  TOUCH_MOVED,
  TOUCH_ENDED,
}
