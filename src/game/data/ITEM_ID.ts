/** Items that the game knows by name. */
export enum ITEM_ID {
  GOLD = 5,
  /** Another number for the same gold. */
  GOLD_1 = 1,
  DIAMOND = 2,
  /** Phone-bill credit, in ten-thousandths of a yuan. */
  TELEPHONE_BILL = 3,
  TICKET = 4,
  /** The missile. */
  DAODAN = 12,
  JIFEN = 42,
  DRAGON = 43,
  STAR_MAP = 44,
  /** Real money as a price, in fen. */
  PAY_RMB = 99,
  /** Rage, as newcomers are given it. */
  VIOLENT_NEW_SKLL = 900,
  VIOLENT_SKLL = 901,
  FROZEN_SKILL = 902,
}
