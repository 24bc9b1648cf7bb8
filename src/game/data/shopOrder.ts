/** The last order in the shop: it takes no second one for the same product for a while. Times are in seconds. */
export const shopOrder = { m_cdId: 0, m_cdTimes: 0, m_recordTimes: 0 };
