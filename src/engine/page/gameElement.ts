/** The element of the page that holds the game. */
export const gameElement = () => globalThis.document?.getElementById?.('game');
