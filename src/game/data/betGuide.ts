/** Bet that the guide suggests to new players. */
export const GUIDED_BET = 100;
/** Gold that players need before the game suggests a bet. It lasts for 500 shots, like a new player's gold. */
export const goldForBet = (bet: number) => 500 * bet;
