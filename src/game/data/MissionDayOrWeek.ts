/** Daily or weekly missions. The protocol uses the same numbers. */
export enum MissionDayOrWeek {
  DAY = 1,
  WEEK,
}
