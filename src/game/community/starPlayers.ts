import type { PBCsGameStarPlayerRankInfoResMsg, PBStarPlayerInfo } from '../../network/schema/World.ts';
import { frame } from '../widgets/frames/index.ts';

/** A star player. `rtype` is what the player is known for: 0 for gold, 1 for playing much, 2 for hits. */
export interface StarPlayer extends PBStarPlayerInfo {
  rtype: number;
}

/** With fewer players in total, none are shown. */
const MIN_PLAYERS = 60;
const colors = ['Yellow', 'Green', 'Blue'];
const colorOf = ({ rtype }: StarPlayer) => colors[rtype] ?? colors[0];

export const ringOf = (player: StarPlayer) => frame(`starPic${colorOf(player)}`);
export const badgeOf = (player: StarPlayer) => frame(`starIcon${colorOf(player)}`);

/** Returns the players by kind, or null if there are too few. */
export function readStars({ infos }: PBCsGameStarPlayerRankInfoResMsg) {
  const lists = infos
    .filter(({ rtype }) => rtype in colors)
    .map(({ rtype, players }) => ({
      rtype,
      players: players.map((player): StarPlayer => ({ ...player, rtype })),
    }));
  return lists.flatMap(({ players }) => players).length < MIN_PLAYERS ? null : lists;
}
