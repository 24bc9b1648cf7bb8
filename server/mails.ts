import type { ItemCount } from '../src/game/data/tableValues.ts';
import type { Account } from './Account.ts';
import type { ServerClock } from './ServerClock.ts';

interface Letter {
  title: string;
  content: string;
  attachs: ItemCount[];
}

/** Puts a mail of the game's own into an account, whether its player is there or not. */
export function addMail(account: Account, clock: ServerClock, { title, content, attachs }: Letter) {
  account.mails.push({
    id: (account.mails.at(-1)?.id ?? 0) + 1,
    title,
    content,
    sender_name: '系统',
    send_time: clock.seconds(),
    attachs: attachs.map(({ item_id, item_count }) => ({ item_id, count: item_count })),
  });
}
