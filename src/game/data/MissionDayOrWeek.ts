/** How long a mission lasts. Messages use the same numbers. */
export enum MissionDayOrWeek {
  DAY = 1,
  WEEK,
}
