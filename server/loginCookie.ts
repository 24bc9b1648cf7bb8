import type { IncomingMessage, ServerResponse } from 'node:http';
import {
  type HistoryEntry,
  historyCookie,
  readHistory,
  readHistoryCookies,
  writeEntry,
} from '../src/platform/loginHistory.ts';
import type { Caller } from './Caller.ts';

/** Browsers refuse a longer cookie than 4 KB. */
const GUESTS = 10;

/**
 * The guests who have logged in on a device, the latest last. The page knows them too, but Safari empties its storage
 * after seven days without a visit, and keeps what a server has set.
 */
export function setLoginCookie(
  guest: HistoryEntry,
  { headers }: IncomingMessage,
  response: ServerResponse,
  { isSecure }: Caller,
) {
  // who follows a stranger's link to the login would get the stranger's guest
  if (headers.accept?.includes('text/html')) return;
  const [kept = ''] = readHistoryCookies(headers.cookie, isSecure);
  const known = readHistory(kept);
  const others = known.filter(({ randomCode }) => randomCode !== guest.randomCode);
  const history = [...others, guest].slice(-GUESTS).map(writeEntry).join('|');
  response.setHeader('set-cookie', historyCookie(history, isSecure));
}
