/** The action or amount that a mission counts. */
export enum MissionClass {
  /** Gold spent on shots. */
  SHOT_COIN = 1,
  /** Gold won by destroying targets. */
  KILL_COIN,
  /** Destroyed targets. Some missions count only certain types. */
  KILL_FISH,
  /** Seconds online. */
  ONLINE_TIME,
  /** Items received from the prize exchange. */
  EXCHANGE_ITEM,
  /** Number of purchases with money. */
  CHAGE_MONEY,
  /** Yuan paid. */
  CHARGE_RATION_MONEY,
  /** Items given to other players. */
  PRESENT_ITEM,
  USE_ITEM,
}
