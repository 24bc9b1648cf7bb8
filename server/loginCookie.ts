import type { IncomingMessage, ServerResponse } from 'node:http';
import {
  type HistoryEntry,
  historyCookie,
  readHistory,
  readHistoryCookies,
  writeEntry,
} from '../src/platform/loginHistory.ts';
import type { Caller } from './Caller.ts';

/** Maximum number of guests that the cookie can hold. Browsers reject cookies of more than 4 KB. */
const GUESTS = 10;

/**
 * Adds a guest to the cookie that lists the guests of this device. The page stores the same list, but Safari deletes
 * that copy after seven days without a visit.
 */
export function setLoginCookie(
  guest: HistoryEntry,
  { headers }: IncomingMessage,
  response: ServerResponse,
  { isSecure }: Caller,
) {
  // Ignores requests that come from opening a link. Otherwise, a stranger's link could add the stranger's guest account
  // to the player's cookie.
  if (headers.accept?.includes('text/html')) return;
  const [kept = ''] = readHistoryCookies(headers.cookie, isSecure);
  const known = readHistory(kept);
  const others = known.filter(({ randomCode }) => randomCode !== guest.randomCode);
  const history = [...others, guest].slice(-GUESTS).map(writeEntry).join('|');
  response.setHeader('set-cookie', historyCookie(history, isSecure));
}
