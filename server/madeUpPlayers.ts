import { portraits } from '../art/ui/portraits.ts';
import { seededRandom } from '../math/index.ts';
import type { UserId } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import { tables } from './tables.ts';

const COUNT = 120;
/** User id of the first made-up player. Accounts have higher ids. */
const FIRST_UID = 1001;
const HIGHEST_LEVEL = 7;
const SEED = 77;

const portraitNames = Object.keys(portraits);

/** Returns the address of a player's default picture. */
const portraitOf = (uid: UserId) =>
  `/resources/image/portraits/${portraitNames[Number(uid) % portraitNames.length]}.webp`;

export const pictureOf = ({ uid, user }: Readonly<Account>) => user.head_image || portraitOf(uid);

/** A player invented by the server, so that rankings and lists are never empty. */
export interface MadeUpPlayer {
  uid: number;
  name: string;
  vip_level: number;
  headurl: string;
}

const random = seededRandom(SEED);

/** All made-up players. They are the same after each start of the server. */
export const madeUpPlayers: readonly MadeUpPlayer[] = (tables.notifyDicObject?.nickname ?? [])
  .slice(0, COUNT)
  .map((name, place) => ({
    uid: FIRST_UID + place,
    name,
    // most have a low level
    vip_level: Math.floor(random.next() ** 2 * (HIGHEST_LEVEL + 1)),
    headurl: portraitOf(FIRST_UID + place),
  }));
