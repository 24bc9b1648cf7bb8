/** A run in the timed room starts to use up its time with the first shot, or after so many seconds for reading the rules. */
export const READING_SECONDS = 30;
