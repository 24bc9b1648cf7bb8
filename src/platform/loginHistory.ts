/** A guest who has logged in on this device. The code opens the account. */
export interface HistoryEntry {
  nickName: string;
  randomCode: string;
}

// The stored text is "name-code|name-code". A player may use both signs in a name.
const escapeSigns = (text: string) =>
  text.replace(/[%|-]/g, (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);

/** Only what `escapeSigns` writes: an older text can hold a bare "%". */
const readSigns = (text: string) => text.replace(/%(25|2D|7C)/g, decodeURIComponent);

export const writeEntry = ({ nickName, randomCode }: HistoryEntry) =>
  `${escapeSigns(nickName)}-${escapeSigns(randomCode)}`;

export function readHistory(stored: string): HistoryEntry[] {
  return stored
    .split('|')
    .map((piece) => piece.split('-').map(readSigns))
    .filter(([, randomCode]) => randomCode)
    .map(([nickName, randomCode]) => ({ nickName, randomCode }));
}

/** The same text among a page's cookies, where the server keeps it too. */
export const keptHistory = (cookies = '') =>
  new URLSearchParams(cookies.replaceAll('; ', '&')).get('loginHistory') ?? '';
