/** A name that its player has written himself, for a label of one line. */
export const playerName = (name: string) => name.replace(/\s+/g, ' ');
