/** Rules for real names and ID numbers. Client and server both check them. */

export const isChineseName = (name: string) => /^[\u4E00-\u9FA5]+$/.test(name);

const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
/** Check characters, by the remainder of the weighted sum. */
const CHECKS = '10X98765432';

/** Checks 17 digits and their check character. */
export function isIdentityNumber(text: string) {
  if (!/^[0-9]{17}[0-9Xx]$/.test(text)) return false;
  const sum = WEIGHTS.reduce((total, weight, place) => total + weight * Number(text[place]), 0);
  return text[17].toUpperCase() === CHECKS[sum % CHECKS.length];
}
