/**
 * Runs on each page of the simulated phone, before the page's own scripts. Lets the simulator add the app's functions.
 */
(parent as unknown as { begin(page: object): void }).begin(globalThis);
