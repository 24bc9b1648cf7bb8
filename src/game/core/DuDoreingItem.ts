/** Item ids, as the server and the tables use them. */
export enum DuDoreingItem {
  nPropFishGoldID = 5,
  /** A second id for the same gold. */
  nPropFishGoldID1 = 1,
  nPropFishDiamondID = 2,
  /** A third money, beside gold and diamonds. */
  nThirdMoneyID = 333,
  /** Phone-bill credit, in ten-thousandths of a yuan. */
  nBillTicket = 3,
  nlotteryTicket = 4,
  /** The missile. */
  nSkillItemBullet_2 = 12,
  nExchangeScore = 42,

  // gun skins held for a time
  nGunSkinSpringFestivalID = 301,
  nGunSkinRegalID = 302,
  nGunSkinPow1 = 303,
  nGunSkinPow2 = 304,
  /** A skin of the room alone, which is never the player's own choice. */
  nGunSkinRoom141 = 310,

  // buffs held for a time
  nJinChanBufferID = 500,
  nMermaidBufferID = 501,
  nNeZhaBuffID = 502,

  /** Mission activity points: known to the client only, so that their icon can fly. */
  nPropFishMissionActive = 199999,
}
