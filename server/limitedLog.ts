import { RateLimit } from './RateLimit.ts';

const AT_ONCE = 1000;
const PER_SECOND = 1;

/** Returns a log that leaves out lines if there are too many, so that attackers can't fill the disk. */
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
