/** A guest who has logged in on this device. Anybody who knows `randomCode` can log in as this guest. */
export interface HistoryEntry {
  nickName: string;
  randomCode: string;
}

// The history is stored as "name-code|name-code". Names can contain "-" and "|", so both are escaped.
const escapeSigns = (text: string) =>
  text.replace(/[%|-]/g, (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);

/** Decodes only the characters that `escapeSigns` encodes, because older texts can contain a plain "%". */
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

/** 400 days: the longest time that browsers keep a cookie. */
const COOKIE_SECONDS = 400 * 24 * 60 * 60;

/** Returns the name of the cookie with the login history. Browsers protect "__Host-" cookies from other subdomains. */
const cookieName = (isSecure: boolean) => `${isSecure ? '__Host-' : ''}loginHistory`;

/** Returns the text that sets the cookie with the login history. */
export function historyCookie(stored: string, isSecure: boolean): string {
  const rules = `Path=/; Max-Age=${COOKIE_SECONDS}; SameSite=Strict${isSecure ? '; Secure' : ''}`;
  return `${new URLSearchParams({ [cookieName(isSecure)]: stored })}; ${rules}`;
}

/** Returns the login histories in these cookies. */
export function readHistoryCookies(cookies = '', isSecure = false): string[] {
  const name = cookieName(isSecure);
  const kept = cookies.split('; ').filter((cookie) => cookie.startsWith(`${name}=`));
  return kept.map((cookie) => new URLSearchParams(cookie).get(name) ?? '');
}
