/** Fixed positions in the coordinates of `field.ts`. Lists are indexed by seat. */
export const DuDoreingUIPos = {
  /** Positions of the players' planes, measured from the seat's corner of the screen. */
  gunPosArr: [
    { x: 360, y: 300 },
    { x: 1000, y: 37 },
    { x: 1000, y: 685 },
    { x: 440, y: 685 },
  ],
  /** Positions where the gold that a player gets is shown as a number. */
  effectPosArr: [
    { x: 140, y: 120 },
    { x: 1328, y: 120 },
    { x: 1328, y: 602 },
    { x: 140, y: 602 },
  ],
  /** The place to which items fly if they have no counter of their own. */
  roomSpecialGamePanelPos2: { x: 720, y: 720 },
} as const;
