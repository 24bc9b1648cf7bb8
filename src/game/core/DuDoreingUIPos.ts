/** Fixed places on the field of play. Lists go by the seat. */
export const DuDoreingUIPos = {
  /** Of the seat's plane, measured from its corner of the screen. */
  gunPosArr: [
    { x: 360, y: 300 },
    { x: 1000, y: 37 },
    { x: 1000, y: 685 },
    { x: 440, y: 685 },
  ],
  /** Where the amounts of a seat begin. */
  effectPosArr: [
    { x: 140, y: 120 },
    { x: 1328, y: 120 },
    { x: 1328, y: 602 },
    { x: 140, y: 602 },
  ],
  /** Where items fly that have no place of their own. */
  roomSpecialGamePanelPos2: { x: 720, y: 720 },
} as const;
