/** The bet to which its guide leads a new player. */
export const GUIDED_BET = 100;
/** Before he has as much, he isn't led there: it lasts for as many shots as a newcomer's gold does at the lowest bet. */
export const GUIDED_GOLD = 500 * GUIDED_BET;
