import { locate, mix, seededRandom, times } from '../math/index.ts';
import { type MadeUpPlayer, madeUpPlayers } from './madeUpPlayers.ts';

/** Average scores for some places of the daily ranking. The scores for all other places are calculated from these. */
const GOALS = [
  { place: 1, score: 20_000_000 },
  { place: 3, score: 16_000_000 },
  { place: 4, score: 8_000_000 },
  { place: 10, score: 1_050_000 },
  { place: 20, score: 200_000 },
  { place: 120, score: 2000 },
];
/** Largest random difference from the average score, as a share of that score. */
const SPREAD = 0.15;

/**
 * Made-up players are ranked each day by the sum of skill, mood and luck. Skill is between 0 and 1. Mood and luck vary
 * by up to `MOOD` and `LUCK`.
 */
const LUCK = 0.15;
const MOOD = 0.2;
/** Length of the cycle in which a made-up player's scores rise and fall, in days. */
const MOOD_DAYS = { shortest: 30, longest: 120 };

/** Made-up players win this share of their points at a steady rate. They win the rest in short streaks. */
const STEADY = 0.2;
const STREAKS = 6;
const STREAK = 0.05;

const SEED = 41;

/** The points that a made-up player wins in a day, and when. */
interface Plan {
  /** Points that the player has at the end of the day. */
  goal: number;
  /** Times at which the player's winning streaks begin: 0 is the start of the day, 1 its end. */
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

/** For each day number, the points that each made-up player wins on that day. */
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
 * Returns the points that made-up players win from the day `start` until `now`, or until `end` if that is earlier. All
 * three are in days since 1970.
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
