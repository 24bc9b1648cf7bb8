import type { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import type { Request, RequestId } from '../../src/network/schema/messages.ts';
import type { Player } from '../Player.ts';
import { communityHandlers } from './community.ts';
import { connectionHandlers } from './connection.ts';
import { exchangeHandlers } from './exchange.ts';
import { giftHandlers } from './gifts.ts';
import { hallHandlers } from './hall.ts';
import { itemUseHandlers } from './itemUse.ts';
import { mailHandlers } from './mail.ts';
import { missionHandlers } from './missions.ts';
import { rankingHandlers } from './rankings.ts';
import { realNameHandlers } from './realName.ts';
import { roomHandlers } from './room.ts';
import { shootingHandlers } from './shooting.ts';
import { shopHandlers } from './shop.ts';
import { shotRewardHandlers } from './shotRewards.ts';

/**
 * From message id to handler; the class of the message follows from the id. Each subject has a file of its own with
 * such a table. A handler answers with `player.send`, or throws a `Refusal` before it changes anything. Other accounts
 * that it changes come from `accounts.find`: so they are written together with the player's, or not at all. The login
 * has none: nobody is there yet.
 */
export type Handlers = {
  [Id in Exclude<RequestId, ZbNetCommond.CS_MSG_PLAYER_LOGIN>]?: (
    player: Player,
    message: Request<Id>,
  ) => void;
};

export const handlers: Required<Handlers> = {
  ...connectionHandlers,
  ...hallHandlers,
  ...communityHandlers,
  ...missionHandlers,
  ...rankingHandlers,
  ...realNameHandlers,
  ...roomHandlers,
  ...shootingHandlers,
  ...itemUseHandlers,
  ...shopHandlers,
  ...shotRewardHandlers,
  ...mailHandlers,
  ...exchangeHandlers,
  ...giftHandlers,
};
