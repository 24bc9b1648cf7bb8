/** Between two orders for the same product, in seconds. */
export const ORDER_PAUSE = 30;

/** The orders of the shop, which outlive its panels. */
export const shopOrder = {
  // The last one: the shop takes no second for the same product for a while. Times are in seconds.
  m_cdId: 0,
  m_cdTimes: 0,
  m_recordTimes: 0,

  /** What the player wants to have for diamonds that he is only now paying for, and the diamond pack that brings them. */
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
