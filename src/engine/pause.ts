/** Waits. Without a time, it only lets the page handle touches between two long tasks. */
export const pause = (milliseconds = 0) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
