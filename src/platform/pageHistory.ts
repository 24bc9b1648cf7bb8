import { historyCookie, keptHistories } from './loginHistory.ts';

// The mini-game has no page.
const isSecure = () => globalThis.location?.protocol === 'https:';
const kept = (behindHttps: boolean) => keptHistories(globalThis.document?.cookie, behindHttps);

function setCookie(text: string) {
  // biome-ignore lint/suspicious/noDocumentCookie: many phones know no other way
  globalThis.document.cookie = text;
}

/** The guests whom the server has kept for this page. */
export const pageHistory = () => kept(isSecure())[0] ?? '';

/**
 * Until January 2027 the server took the plain name behind https too, where neighbour hosts can write. What is gone when
 * this page deletes it was the server's: the neighbours' stays.
 */
export function renameFormerHistory() {
  const before = kept(false);
  if (!isSecure() || before.length === 0) return;
  setCookie('loginHistory=; Path=/; Max-Age=0');
  const left = kept(false);
  const own = before.filter((text) => !left.includes(text));
  if (own.length > 0) setCookie(historyCookie([...own, ...kept(true)].join('|'), true));
}
