import type { IncomingMessage, ServerResponse } from 'node:http';
import {
  type HistoryEntry,
  historyCookie,
  readHistory,
  readHistoryCookies,
  writeEntry,
} from '../src/platform/loginHistory.ts';
import type { Caller } from './Caller.ts';

/** Guests that the cookie can hold. Browsers reject cookies of more than 4 KB. */
const GUESTS = 10;

/**
 * Saves the guests who have logged in on a device in a cookie, the latest last. The page saves them too, but Safari
 * deletes what pages have saved after seven days without a visit. It keeps cookies from a server.
 */
export function setLoginCookie(
  guest: HistoryEntry,
  { headers }: IncomingMessage,
  response: ServerResponse,
  { isSecure }: Caller,
) {
  // only the game's own requests set the cookie: a link from a stranger would add the stranger's guest
  if (headers.accept?.includes('text/html')) return;
  const [kept = ''] = readHistoryCookies(headers.cookie, isSecure);
  const known = readHistory(kept);
  const others = known.filter(({ randomCode }) => randomCode !== guest.randomCode);
  const history = [...others, guest].slice(-GUESTS).map(writeEntry).join('|');
  response.setHeader('set-cookie', historyCookie(history, isSecure));
}
