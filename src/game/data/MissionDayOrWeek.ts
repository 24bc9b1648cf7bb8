/** Daily or weekly missions. The server's messages use the same numbers. */
export enum MissionDayOrWeek {
  DAY = 1,
  WEEK,
}
