/** The time of a treasure run starts with the first shot, or after this many seconds for reading the rules. */
export const READING_SECONDS = 30;
