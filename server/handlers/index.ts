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
 * Handlers by message id. A handler responds with `player.send`, or throws a `Refusal` before it changes anything. To
 * change other players' accounts, it must get them from `accounts.find`.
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
