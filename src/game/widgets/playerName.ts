/** Removes line breaks and text direction marks from a player's name, for labels of one line. */
export const playerName = (name: string) =>
  name.replace(/[\u200E\u200F\u202A-\u202E\u2066-\u2069]/g, '').replace(/\s+/g, ' ');
