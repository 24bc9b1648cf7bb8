import { locate, mix, seededRandom, times } from '../math/index.ts';
import { type MadeUpPlayer, madeUpPlayers } from './madeUpPlayers.ts';

/**
 * Points of some places at the end of an average day; the others lie on a curve between them. The first three places
 * win phone credit, so they are far ahead.
 */
const GOALS = [
  { place: 1, score: 20_000_000 },
  { place: 3, score: 16_000_000 },
  { place: 4, score: 8_000_000 },
  { place: 10, score: 1_050_000 },
  { place: 20, score: 200_000 },
  { place: 120, score: 2000 },
];
/** Largest difference between a score and this curve, as a share of the score. */
const SPREAD = 0.15;

/**
 * Made-up players are ranked each day by their skill (0 to 1), their mood, which rises and falls over weeks, and the
 * day's luck. These are the differences between the best and the worst mood and luck.
 */
const LUCK = 0.15;
const MOOD = 0.2;
/** Days between two peaks of a player's mood. */
const MOOD_DAYS = { shortest: 30, longest: 120 };

/** Share of the day's points that is won steadily. The rest is won in streaks; STREAK is the length of one, in days. */
const STEADY = 0.2;
const STREAKS = 6;
const STREAK = 0.05;

const SEED = 41;

/** What a made-up player wins in a day. */
interface Plan {
  /** Points at the end of the day. */
  goal: number;
  /** Starts of the streaks, from 0 to 1. */
  streaks: readonly number[];
}

const random = seededRandom(SEED);
const habits = madeUpPlayers.map(() => ({
  skill: random.next(),
  period: random.between(MOOD_DAYS.shortest, MOOD_DAYS.longest),
  phase: random.next(),
}));

const places = GOALS.map(({ place }) => place);
function goalOf(place: number) {
  const [index, share] = locate(places, place);
  return Math.exp(mix(Math.log(GOALS[index].score), Math.log(GOALS[index + 1].score), share));
}

function planDay(day: number): Plan[] {
  const luck = seededRandom(day);
  const planned: Plan[] = [];
  habits
    .map(({ skill, period, phase }, player) => {
      const mood = Math.sin(2 * Math.PI * (day / period + phase)) / 2;
      return { player, form: skill + MOOD * mood + LUCK * luck.next() };
    })
    .sort((one, other) => other.form - one.form)
    .forEach(({ player }, index) => {
      planned[player] = {
        goal: Math.floor(goalOf(index + 1) * luck.between(1 - SPREAD, 1 + SPREAD)),
        streaks: times(STREAKS, (i) => ((i + luck.next()) / STREAKS) * (1 - STREAK)),
      };
    });
  return planned;
}

/** Plans by day, each in the order of `madeUpPlayers`. A request for two months reads 62 of them. */
const plans = new Map<number, readonly Plan[]>();
const MOST_PLANS = 100;

function plansOf(day: number) {
  const known = plans.get(day);
  if (known) return known;
  if (plans.size >= MOST_PLANS) plans.clear();
  const made = planDay(day);
  plans.set(day, made);
  return made;
}

const smooth = (share: number) => {
  const x = Math.min(Math.max(share, 0), 1);
  return x * x * (3 - 2 * x);
};

function scoreOf({ goal, streaks }: Plan, progress: number) {
  if (progress >= 1) return goal;
  const won = streaks.reduce((sum, begin) => sum + smooth((progress - begin) / STREAK), 0);
  return Math.floor(goal * (STEADY * progress + ((1 - STEADY) * won) / STREAKS));
}

/**
 * Returns the points that made-up players have won at the time `now`, a day with a fraction. Only days from `start` up
 * to the day before `end` count. The points depend on the time alone, so a restart changes nothing.
 */
export function madeUpScores(
  start: number,
  end: number,
  now: number,
): { who: MadeUpPlayer; score: number }[] {
  const scores = madeUpPlayers.map((who) => ({ who, score: 0 }));
  for (let day = start; day < end && day < now; day++) {
    for (const [player, plan] of plansOf(day).entries()) scores[player].score += scoreOf(plan, now - day);
  }
  return scores;
}
