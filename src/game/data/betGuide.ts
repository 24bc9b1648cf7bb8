/** Bet that the game suggests to new players. */
export const GUIDED_BET = 100;
/** Returns the gold that players need before the game suggests a bet: enough for 500 shots. */
export const goldForBet = (bet: number) => 500 * bet;
