import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import { KyMaillData } from '../src/game/data/KyMaillData.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';
import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import { type Account, GUEST, type Mail } from './Account.ts';
import type { Game } from './Game.ts';
import type { ServerClock } from './ServerClock.ts';

const MAILBOX_SIZE = 200;
const DAY = 24 * 60 * 60;

interface Letter {
  /** Title and content are markup, so escape players' names. */
  title: string;
  content: string;
  attachs?: ItemCount[];
  /** Pass names unescaped: the client escapes this text. */
  sender_name?: string;
  /** Seconds until the mail and its items are deleted. Don't set this for gifts, prizes and purchases. */
  lifetime?: number;
}

/** Uses the client's class, so that client and server follow the same rules. */
const rulesOf = (mail: Mail) => new KyMaillData(mail);
export const isClaimable = (mail: Mail) => rulesOf(mail).IsNotAttack();
export const isDeletable = (mail: Mail) => rulesOf(mail).IsCanDelete();

/** Deletes expired mails and returns the others. */
export function mailsOf(account: Account, clock: ServerClock): Mail[] {
  const now = clock.seconds();
  account.mails = account.mails.filter(({ expired_time }) => !expired_time || expired_time > now);
  return account.mails;
}

/** True if the mailbox is full of mails with unclaimed items, which can't be deleted. */
export const isFull = (account: Account, clock: ServerClock) =>
  mailsOf(account, clock).filter(isClaimable).length >= MAILBOX_SIZE;

/** Adds a mail to an account, and sends it to the player if online. The caller must save the account. */
export function addMail(game: Game, account: Account, letter: Letter) {
  const { title, content, attachs = [], sender_name = '系统', lifetime = 0 } = letter;
  const now = game.clock.seconds();
  const mail: Mail = {
    id: ++account.last_mail_id,
    title,
    content,
    sender_name,
    sender_id: 0,
    state: 0,
    send_time: now,
    expired_time: lifetime && now + lifetime,
    attachs: attachs.map(({ item_id, item_count }) => ({ item_id, count: item_count, expire_time: 0 })),
  };
  const mails = mailsOf(account, game.clock);
  if (mails.length >= MAILBOX_SIZE) {
    const oldest = mails.findIndex((other) => !isClaimable(other));
    if (oldest >= 0) mails.splice(oldest, 1);
  }
  mails.push(mail);
  game.player(account.uid)?.send(ZbNetCommond.CS_MSG_GAME_PLAYER_RECV_MAIL, { login: false, mails: [mail] });
}

/** Sends the welcome mail to accounts that have never received a mail. */
export function sendWelcomeMail(game: Game, account: Account) {
  if (account.last_mail_id > 0) return;
  const lines = ['飞行员您好！随信附上导弹和星图，领取后可在【仓库】中查看。', '祝您满载而归！'];
  // tells guests to write down their account code, which they need to log in on another device
  if (account.login_type === GUEST)
    lines.splice(1, 0, '下次登录时，请抄下【切换账号】里的账号：换了设备，输入它就能接着玩。');
  addMail(game, account, {
    title: '欢迎来到云霄猎影',
    content: lines.join('<br/>'),
    attachs: [
      { item_id: ITEM_ID.DAODAN, item_count: 1 },
      { item_id: ITEM_ID.STAR_MAP, item_count: 2 },
    ],
    lifetime: 30 * DAY,
  });
}
