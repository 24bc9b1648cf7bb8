export const yuanOf = (fen: number) => fen / 100;
