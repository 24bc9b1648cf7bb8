/** Without a time it only lets the page hear touches between two long pieces of work. */
export const pause = (milliseconds = 0) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
