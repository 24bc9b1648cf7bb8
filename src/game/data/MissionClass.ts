/** Kinds of progress that missions count. */
export enum MissionClass {
  /** Gold spent on shots. */
  SHOT_COIN = 1,
  /** Gold won by destroying targets. */
  KILL_COIN,
  /** Destroyed targets. The report carries the target's type. */
  KILL_FISH,
  /** Seconds online. They are not reported but read from the clock. */
  ONLINE_TIME,
  /** Items received from the prize exchange. */
  EXCHANGE_ITEM,
  /** Number of purchases with money. */
  CHAGE_MONEY,
  /** Yuan paid. The client reports only that a payment happened; the server's count replaces it. */
  CHARGE_RATION_MONEY,
  /** Items given to other players. */
  PRESENT_ITEM,
  USE_ITEM,
}
