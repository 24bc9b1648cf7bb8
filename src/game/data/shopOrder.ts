/** Shortest time between two orders for the same product, in seconds. */
export const ORDER_PAUSE = 30;

/** The player's latest orders in the shop. */
export const shopOrder = {
  /** Product of the last order. */
  m_cdId: 0,
  /** Seconds until the same product can be ordered again. */
  m_cdTimes: 0,
  /** Time of the last order, in seconds. */
  m_recordTimes: 0,

  /** Id of the gift pack that the player wants to buy with diamonds. */
  buyProductId: 0,
  /** Id of the diamond pack that the player must buy first, to afford `buyProductId`. */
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
