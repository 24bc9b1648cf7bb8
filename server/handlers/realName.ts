import { isChineseName, isIdentityNumber } from '../../src/game/data/realNameRules.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import { emResponseCode } from '../../src/network/schema/World.ts';
import { Refusal } from '../Refusal.ts';
import type { Handlers } from './index.ts';

const { CS_MSG_GAME_REAL_NAME_AUTH, CS_MSG_GAME_REAL_NAME_AUTH_RET } = ZbNetCommond;
const { CODE_SET_REAL_NAME_ALREADY, CODE_CHANGE_REAL_NAME_EMPTY, CODE_CHANGE_REAL_NAME_ID_INVALIDE } =
  emResponseCode;

export const realNameHandlers = {
  /** Only the first character of the name is saved, which is enough for the player to recognize it. */
  [CS_MSG_GAME_REAL_NAME_AUTH]: (player, { name, identity }) => {
    const { user } = player.account;
    if (user.real_name) throw new Refusal(CODE_SET_REAL_NAME_ALREADY);
    if (!isChineseName(name)) throw new Refusal(CODE_CHANGE_REAL_NAME_EMPTY);
    if (!isIdentityNumber(identity)) throw new Refusal(CODE_CHANGE_REAL_NAME_ID_INVALIDE);
    user.real_name = `${name[0]}*`;
    player.send(CS_MSG_GAME_REAL_NAME_AUTH_RET, {});
  },
} satisfies Handlers;
