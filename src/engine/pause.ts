/** Waits for this time. Call `pause()` between two long tasks, so that the page can handle touches. */
export const pause = (milliseconds = 0) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
