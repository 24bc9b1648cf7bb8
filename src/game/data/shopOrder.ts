/** Shortest time between two orders for the same product, in seconds. */
export const ORDER_PAUSE = 30;

/** The player's latest orders in the shop. */
export const shopOrder = {
  /** Id of the last product that was ordered. */
  m_cdId: 0,
  /** Seconds until the player can order this product again. */
  m_cdTimes: 0,
  /** Time of the last order, from `GetSteadySeconds`. */
  m_recordTimes: 0,

  /** Gift pack that the player wants to buy. `topUpId` is the pack of diamonds that the player needs for it. */
  buyProductId: 0,
  topUpId: 0,

  forgetLastOrder() {
    shopOrder.m_cdId = 0;
    shopOrder.m_cdTimes = 0;
    shopOrder.m_recordTimes = 0;
  },

  forgetWantedPack() {
    shopOrder.buyProductId = 0;
    shopOrder.topUpId = 0;
  },
};
