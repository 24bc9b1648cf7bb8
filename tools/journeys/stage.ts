import { afterAll } from 'vitest';
import { openBrowser, startServer } from '../browser.ts';

/** Server and browser for the tests of the importing file. */
export const [server, browser] = await Promise.all([startServer(), openBrowser()]);

afterAll(async () => {
  await browser.close();
  await server.stop();
});
