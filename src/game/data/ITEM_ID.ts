/** Items that the code refers to. */
export enum ITEM_ID {
  GOLD = 5,
  /** A second id for gold. */
  GOLD_1 = 1,
  DIAMOND = 2,
  /** Phone credit, in 1/10,000 yuan. */
  TELEPHONE_BILL = 3,
  TICKET = 4,
  /** Missile. */
  DAODAN = 12,
  JIFEN = 42,
  DRAGON = 43,
  STAR_MAP = 44,
  /** Real money, in fen (0.01 yuan). Only used in prices. */
  PAY_RMB = 99,
  /** Rage for new players. This item works like `VIOLENT_SKLL`. */
  VIOLENT_NEW_SKLL = 900,
  VIOLENT_SKLL = 901,
  FROZEN_SKILL = 902,
}
