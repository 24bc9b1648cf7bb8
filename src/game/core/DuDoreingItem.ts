/** Item ids, as used by the server and the tables. */
export enum DuDoreingItem {
  nPropFishGoldID = 5,
  /** Another id for gold. */
  nPropFishGoldID1 = 1,
  nPropFishDiamondID = 2,
  /** Reserved for a third currency, besides gold and diamonds. */
  nThirdMoneyID = 333,
  /** Phone credit, in ten-thousandths of a yuan. */
  nBillTicket = 3,
  nlotteryTicket = 4,
  /** The missile. */
  nSkillItemBullet_2 = 12,
  nExchangeScore = 42,

  // skins of the player's plane, owned for a limited time
  nGunSkinSpringFestivalID = 301,
  nGunSkinRegalID = 302,
  nGunSkinPow1 = 303,
  nGunSkinPow2 = 304,
  /** A skin that a room gives to the player's plane. Players can't choose it. */
  nGunSkinRoom141 = 310,

  // buffs that last for a limited time
  nJinChanBufferID = 500,
  nMermaidBufferID = 501,
  nNeZhaBuffID = 502,

  /** Activity points, which players get for missions. Only the client uses this id. */
  nPropFishMissionActive = 199999,
}
