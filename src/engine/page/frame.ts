/** The page's element that holds the game. */
export const frame = () => globalThis.document?.getElementById?.('game');
