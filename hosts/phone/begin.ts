/** Runs on each page of the simulated phone, before the page's own scripts. */
(parent as unknown as { begin(page: object): void }).begin(globalThis);
