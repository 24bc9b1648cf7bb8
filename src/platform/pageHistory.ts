import { historyCookie, readHistoryCookies } from './loginHistory.ts';

// The mini-game has no page.
const isSecure = () => globalThis.location?.protocol === 'https:';
const historiesInCookie = (behindHttps: boolean) =>
  readHistoryCookies(globalThis.document?.cookie, behindHttps);

function setCookie(text: string) {
  // biome-ignore lint/suspicious/noDocumentCookie: many phones know no other way
  globalThis.document.cookie = text;
}

/** The guests whom the server has kept for this page. */
export const pageHistory = () => historiesInCookie(isSecure())[0] ?? '';

/**
 * Until January 2027 the server took the plain name behind https too, where neighbour hosts can write. What is gone when
 * this page deletes it was the server's: the neighbours' stays.
 */
export function moveHistoryToSecureCookie() {
  const before = historiesInCookie(false);
  if (!isSecure() || before.length === 0) return;
  setCookie('loginHistory=; Path=/; Max-Age=0');
  const left = historiesInCookie(false);
  const own = before.filter((text) => !left.includes(text));
  if (own.length > 0) setCookie(historyCookie([...own, ...historiesInCookie(true)].join('|'), true));
}
