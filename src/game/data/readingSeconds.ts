/** Seconds to read the rules before the clock of a treasure run starts. The first shot starts the clock at once. */
export const READING_SECONDS = 30;
