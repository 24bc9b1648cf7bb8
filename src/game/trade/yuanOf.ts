/** A price in fen as yuan, in as many digits as it needs. */
export const yuanOf = (fen: number) => fen / 100;
