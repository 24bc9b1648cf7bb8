import { RateLimit } from './RateLimit.ts';

const AT_ONCE = 1000;
const PER_SECOND = 1;

/** A log that strangers can't fill the disk with: whoever connects a thousand times a second brings a line each time. */
export function limitedLog(log: (line: string) => void): (line: string) => void {
  const limit = new RateLimit(AT_ONCE, PER_SECOND);
  let missing = 0;
  return (line) => {
    if (!limit.take()) {
      missing++;
      return;
    }
    if (missing > 0) log(`${missing} lines left out`);
    missing = 0;
    log(line);
  };
}
