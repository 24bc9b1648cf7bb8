/** The bet to which its guide leads a new player. */
export const GUIDED_BET = 100;
/** Who has less isn't led to a bet: it lasts for as many shots as a newcomer's gold does at the lowest one. */
export const goldForBet = (bet: number) => 500 * bet;
