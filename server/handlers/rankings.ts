import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import { emResponseCode } from '../../src/network/schema/World.ts';
import { Refusal } from '../Refusal.ts';
import { rankingsFor } from '../rankings.ts';
import type { Handlers } from './index.ts';

const { CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK } = ZbNetCommond;

export const rankingHandlers = {
  [CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK]: (player, { rtype, count }) => {
    if (!player.game.openRanks.includes(rtype)) {
      throw new Refusal(emResponseCode.CODE_ILLEGAL_RANKING_TYPE);
    }
    player.send(CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK, { rank_arr: rankingsFor(player, rtype, count) });
  },
} satisfies Handlers;
