/** A guest who has logged in on this device. The code opens the account. */
export interface HistoryEntry {
  nickName: string;
  randomCode: string;
}

// The stored text is "name-code|name-code". A player may use both signs in a name.
const escapeSigns = (text: string) =>
  text.replace(/[%|-]/g, (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);

/** Only what `escapeSigns` writes: an older text can hold a bare "%". */
const unescapeSigns = (text: string) => text.replace(/%(25|2D|7C)/g, decodeURIComponent);

export const writeEntry = ({ nickName, randomCode }: HistoryEntry) =>
  `${escapeSigns(nickName)}-${escapeSigns(randomCode)}`;

export function readHistory(stored: string): HistoryEntry[] {
  return stored
    .split('|')
    .map((piece) => piece.split('-').map(unescapeSigns))
    .filter(([, randomCode]) => randomCode)
    .map(([nickName, randomCode]) => ({ nickName, randomCode }));
}

/** Seconds; browsers keep no cookie longer. */
const COOKIE_SECONDS = 400 * 24 * 60 * 60;

/** Behind https no neighbour host can write it: new players would get his guest. */
const cookieName = (isSecure: boolean) => `${isSecure ? '__Host-' : ''}loginHistory`;

/** The cookie in which the server keeps the same text. */
export function historyCookie(stored: string, isSecure: boolean): string {
  const rules = `Path=/; Max-Age=${COOKIE_SECONDS}; SameSite=Strict${isSecure ? '; Secure' : ''}`;
  return `${new URLSearchParams({ [cookieName(isSecure)]: stored })}; ${rules}`;
}

/** The texts in such cookies: one, and under the plain name those of neighbour hosts too. */
export function readHistoryCookies(cookies = '', isSecure = false): string[] {
  const name = cookieName(isSecure);
  // by the letters that the browser has checked: others can be read as the same name
  const kept = cookies.split('; ').filter((cookie) => cookie.startsWith(`${name}=`));
  return kept.map((cookie) => new URLSearchParams(cookie).get(name) ?? '');
}
