import { KyEmailState } from '../../src/game/data/KyEmailState.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import type { Mail } from '../Account.ts';
import { changeItems } from '../items.ts';
import { isClaimable, isDeletable, mailsOf } from '../mails.ts';
import type { Player } from '../Player.ts';
import type { Handlers } from './index.ts';

const {
  CS_MSG_GAME_PLAYER_READ_MAIL: READ,
  CS_MSG_GAME_PLAYER_ATTACH_MAIL: CLAIM,
  CS_MSG_GAME_PLAYER_DEL_MAIL: DELETE,
} = ZbNetCommond;

/** Returns a filter for the mail with this id, or for all mails if it is 0. */
const chosen = (mail_id: number) => (mail: Mail) => mail_id === 0 || mail.id === mail_id;

function read({ account, game }: Player, mail_id: number) {
  const mail = mailsOf(account, game.clock).find(({ id }) => id === mail_id);
  if (mail?.state === KyEmailState.STATE_NEW) mail.state = KyEmailState.STATE_READ;
}

/** Gives the player the items of one or all mails. Sends an empty list if they were already claimed. */
function claim(player: Player, mail_id: number) {
  const { account, game } = player;
  const waiting = mailsOf(account, game.clock).filter(chosen(mail_id)).filter(isClaimable);
  const totals = new Map<number, number>();
  for (const { item_id, count } of waiting.flatMap(({ attachs }) => attachs)) {
    totals.set(item_id, (totals.get(item_id) ?? 0) + count);
  }
  const items = [...totals].map(([item_id, item_count]) => ({ item_id, item_count }));
  changeItems(account, items);
  for (const mail of waiting) mail.state = KyEmailState.STATE_ATTACHED;
  player.send(CLAIM, { mail_id, attachs: { items } });
}

function remove({ account, game }: Player, mail_id: number) {
  const goes = chosen(mail_id);
  account.mails = mailsOf(account, game.clock).filter((mail) => !(goes(mail) && isDeletable(mail)));
}

export const mailHandlers = {
  [READ]: (player, { mail_id }) => {
    read(player, mail_id);
    player.send(READ, {});
  },
  [CLAIM]: (player, { mail_id }) => claim(player, mail_id),
  [DELETE]: (player, { mail_id }) => {
    remove(player, mail_id);
    player.send(DELETE, {});
  },
} satisfies Handlers;
