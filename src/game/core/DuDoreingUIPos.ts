/**
 * Fixed positions. Lists are indexed by seat. All positions except `gunPosArr` use the coordinate system of `field.ts`.
 */
export const DuDoreingUIPos = {
  /**
   * Start position of the plane for each seat, measured from the lower left corner of the screen. Only the first one is
   * used.
   */
  gunPosArr: [
    { x: 360, y: 300 },
    { x: 1000, y: 37 },
    { x: 1000, y: 685 },
    { x: 440, y: 685 },
  ],
  /** For each seat, the position of the number that shows how much gold the player has won. */
  effectPosArr: [
    { x: 140, y: 120 },
    { x: 1328, y: 120 },
    { x: 1328, y: 602 },
    { x: 140, y: 602 },
  ],
  /** Position to which items fly if they have no counter of their own. */
  roomSpecialGamePanelPos2: { x: 720, y: 720 },
} as const;
