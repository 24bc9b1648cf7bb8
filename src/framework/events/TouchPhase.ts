/** Phases of a touch on the play-field; a cancelled touch counts as ended. */
export enum TouchPhase {
  TOUCH_BEGAN = 1,
  TOUCH_MOVED,
  TOUCH_ENDED,
}
