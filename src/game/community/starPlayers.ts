import type { PBCsGameStarPlayerRankInfoResMsg, PBStarPlayerInfo } from '../../network/schema/World.ts';
import { frame } from '../widgets/frames/index.ts';

/** A player who has much gold (`rtype` 0), plays a lot (1) or hits many targets (2). */
export interface StarPlayer extends PBStarPlayerInfo {
  rtype: number;
}

/** Minimum number of star players. If the server sends fewer, none are shown. */
const MIN_PLAYERS = 60;
const colors = ['Yellow', 'Green', 'Blue'];
const colorOf = ({ rtype }: StarPlayer) => colors[rtype] ?? colors[0];

export const ringOf = (player: StarPlayer) => frame(`starPic${colorOf(player)}`);
export const badgeOf = (player: StarPlayer) => frame(`starIcon${colorOf(player)}`);

/** Returns the star players in the server's message, in one list for each `rtype`. Null if there are too few. */
export function readStars({ infos }: PBCsGameStarPlayerRankInfoResMsg) {
  const lists = infos
    .filter(({ rtype }) => rtype in colors)
    .map(({ rtype, players }) => ({
      rtype,
      players: players.map((player): StarPlayer => ({ ...player, rtype })),
    }));
  return lists.flatMap(({ players }) => players).length < MIN_PLAYERS ? null : lists;
}
