/** What a mission counts. */
export enum MissionClass {
  /** Gold shot. */
  SHOT_COIN = 1,
  /** Gold won by hits. */
  KILL_COIN,
  /** Targets killed; the report names the type. */
  KILL_FISH,
  /** Seconds; nobody reports them, the clock tells. */
  ONLINE_TIME,
  /** Items got by exchange. */
  EXCHANGE_ITEM,
  /** Purchases with real money. */
  CHAGE_MONEY,
  /** The same; the report names the price in fen. */
  CHARGE_RATION_MONEY,
  /** Items given to others. */
  PRESENT_ITEM,
  USE_ITEM,
}
