import { historyCookie, readHistoryCookies } from './loginHistory.ts';

// the mini-game has no `location` and no `document`
const isSecure = () => globalThis.location?.protocol === 'https:';
const historiesInCookie = (behindHttps: boolean) =>
  readHistoryCookies(globalThis.document?.cookie, behindHttps);

function setCookie(text: string) {
  // biome-ignore lint/suspicious/noDocumentCookie: many phones have no other function for it
  globalThis.document.cookie = text;
}

/** The login history that the server has stored in a cookie. */
export const pageHistory = () => historiesInCookie(isSecure())[0] ?? '';

/**
 * Until January 2027, the server stored the history in the cookie "loginHistory" over HTTPS too. Moves it to the cookie
 * with the prefix "__Host-". Other subdomains can have cookies of the old name too. This page can't delete those, and
 * ignores the ones that remain.
 */
export function moveHistoryToSecureCookie() {
  const before = historiesInCookie(false);
  if (!isSecure() || before.length === 0) return;
  setCookie('loginHistory=; Path=/; Max-Age=0');
  const left = historiesInCookie(false);
  const own = before.filter((text) => !left.includes(text));
  if (own.length > 0) setCookie(historyCookie([...own, ...historiesInCookie(true)].join('|'), true));
}
