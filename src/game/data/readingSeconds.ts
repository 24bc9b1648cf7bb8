/** Seconds for reading the rules before the time of a treasure run starts. The first shot starts it earlier. */
export const READING_SECONDS = 30;
