/** Runs before the scripts of each page in the phone, so that the simulator can provide the functions of the app. */
(parent as unknown as { begin(page: object): void }).begin(globalThis);
