/** Goes before the scripts of each page in the phone, as a web view does with what its shell hands over. */
(parent as unknown as { begin(page: object): void }).begin(globalThis);
