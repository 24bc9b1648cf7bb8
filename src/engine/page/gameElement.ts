/** The page's element that holds the game. */
export const gameElement = () => globalThis.document?.getElementById?.('game');
