import { historyCookie, readHistoryCookies } from './loginHistory.ts';

// `location` and `document` are optional here, because the mini-game has neither
const isSecure = () => globalThis.location?.protocol === 'https:';
const historiesInCookie = (behindHttps: boolean) =>
  readHistoryCookies(globalThis.document?.cookie, behindHttps);

function setCookie(text: string) {
  // biome-ignore lint/suspicious/noDocumentCookie: many phones lack `cookieStore`, which the linter suggests
  globalThis.document.cookie = text;
}

/** Returns the login history from the page's cookie, or an empty text. */
export const pageHistory = () => historiesInCookie(isSecure())[0] ?? '';

/** On HTTPS pages, moves the login history from its old cookie to one that other subdomains can't change. */
export function moveHistoryToSecureCookie() {
  const before = historiesInCookie(false);
  if (!isSecure() || before.length === 0) return;
  setCookie('loginHistory=; Path=/; Max-Age=0');
  const left = historiesInCookie(false);
  const own = before.filter((text) => !left.includes(text));
  if (own.length > 0) setCookie(historyCookie([...own, ...historiesInCookie(true)].join('|'), true));
}
