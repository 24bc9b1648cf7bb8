/** Index of the first digit in texts such as "Android 7.0". */
const SYSTEM_VERSION_START = 8;

const numbersOf = (version: string) => version.split('.').map((part) => Number.parseInt(part, 10) || 0);

/** Returns a positive number if the first version is newer, a negative one if it is older, and 0 if they are equal. */
export function CompareVersion(first: string, second: string) {
  const theirs = numbersOf(second);
  const ours = numbersOf(first);
  for (let place = 0; place < Math.max(ours.length, theirs.length); place++) {
    const difference = (ours[place] ?? 0) - (theirs[place] ?? 0);
    if (difference !== 0) return difference;
  }
  return 0;
}

/** Compares texts such as "Android 7.0". */
export const CompareSystemVersion = (first: string, second: string) =>
  CompareVersion(first.slice(SYSTEM_VERSION_START), second.slice(SYSTEM_VERSION_START));
