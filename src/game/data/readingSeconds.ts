/** Seconds to read the rules before the clock of a treasure run starts. */
export const READING_SECONDS = 30;
