/** Rules for real names and ID numbers. Client and server both check them. */

export const isChineseName = (name: string) => /^[\u4E00-\u9FA5]+$/.test(name);

const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
/** Possible last characters of an ID number. The weighted sum of the digits decides which one is correct. */
const CHECKS = '10X98765432';

/** True if the text has 17 digits and the correct last character. */
export function isIdentityNumber(text: string) {
  if (!/^[0-9]{17}[0-9Xx]$/.test(text)) return false;
  const sum = WEIGHTS.reduce((total, weight, place) => total + weight * Number(text[place]), 0);
  return text[17].toUpperCase() === CHECKS[sum % CHECKS.length];
}
