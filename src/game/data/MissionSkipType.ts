/** The screen that a mission's button opens. */
export enum MissionSkipType {
  BAG = 1,
  EXCHANGE,
  SHOP,
  /** Room selection. */
  ROOM,
  /** The window with daily gift packs. */
  PREFERENTIAL,
}
