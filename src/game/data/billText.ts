/** Returns phone credit as text, in yuan with one decimal. `count` is in 1/10,000 yuan. */
export const billText = (count: number) => (count / 10_000).toFixed(1);
