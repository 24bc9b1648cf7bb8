/** Where a mission's button leads. */
export enum MissionSkipType {
  BAG = 1,
  EXCHANGE,
  SHOP,
  /** The choice of rooms. */
  ROOM,
  /** The preferential gift. */
  PREFERENTIAL,
}
