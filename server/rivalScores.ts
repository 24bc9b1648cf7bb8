import { seededRandom, times } from '../math/index.ts';
import { rivals } from './rivals.ts';

/** How much less each place wins than the one before: few are far ahead, most can be reached. */
const HEAD = 15;
const STEEPNESS = 3.2;
/** The share that somebody wins steadily; the rest comes in good streaks, each as long as this share of the period. */
const STEADY = 0.2;
const STREAKS = 6;
const STREAK = 0.05;

const smooth = (share: number) => {
  const x = Math.min(Math.max(share, 0), 1);
  return x * x * (3 - 2 * x);
};

/**
 * What each of the made-up players has won when a ranking has come so far, from 0 to 1. It follows from the ranking's
 * number alone, so that a restart changes nothing. The best of them ends with `best`.
 */
export function scoresOfRivals(ranking: number, best: number, progress: number) {
  const random = seededRandom(ranking);
  return rivals
    .map((rival) => ({
      rival,
      luck: random.next(),
      streaks: times(STREAKS, (i) => ((i + random.next()) / STREAKS) * (1 - STREAK)),
    }))
    .sort((one, other) => one.luck - other.luck)
    .map(({ rival, streaks }, place) => {
      const goal = best * ((HEAD + 1) / (HEAD + 1 + place)) ** STEEPNESS;
      const won = streaks.reduce((sum, begin) => sum + smooth((progress - begin) / STREAK), 0);
      const reached = STEADY * progress + ((1 - STEADY) * won) / STREAKS;
      return { who: rival, score: Math.floor(goal * reached) };
    });
}
