/** Phone credit in yuan with one decimal. Everywhere else it is counted in ten-thousandths. */
export const billText = (count: number) => (count / 10_000).toFixed(1);
