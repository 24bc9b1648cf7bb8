/** A name that its player has written himself, for a label of one line. */
export const playerName = (name: string) =>
  name.replace(/[\u200E\u200F\u202A-\u202E\u2066-\u2069]/g, '').replace(/\s+/g, ' ');
