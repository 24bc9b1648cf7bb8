import type { PBCsGameStarPlayerRankInfoResMsg, PBStarPlayerInfo } from '../../network/schema/World.ts';
import { frame } from '../widgets/frames/index.ts';

/** A star player, with what he is known for: 0 his gold, 1 that he plays much, 2 what he hits. */
export interface StarPlayer extends PBStarPlayerInfo {
  rtype: number;
}

/** With fewer players in all, nobody is shown. */
const MIN_PLAYERS = 60;
const colors = ['Yellow', 'Green', 'Blue'];
const colorOf = ({ rtype }: StarPlayer) => colors[rtype] ?? colors[0];

export const ringOf = (player: StarPlayer) => frame(`starPic${colorOf(player)}`);
export const badgeOf = (player: StarPlayer) => frame(`starIcon${colorOf(player)}`);

/** Lists by kind, or null when there are too few players. */
export function readStars({ infos }: PBCsGameStarPlayerRankInfoResMsg) {
  const lists = infos
    .filter(({ rtype }) => rtype in colors)
    .map(({ rtype, players }) => ({
      rtype,
      players: players.map((player): StarPlayer => ({ ...player, rtype })),
    }));
  return lists.flatMap(({ players }) => players).length < MIN_PLAYERS ? null : lists;
}
