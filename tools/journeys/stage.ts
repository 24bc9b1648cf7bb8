import { afterAll } from 'vitest';
import { openBrowser, startServer } from '../browser.ts';

/** A server and a browser, shared by all tests of a file. */
export const [server, browser] = await Promise.all([startServer(), openBrowser()]);

afterAll(async () => {
  await browser.close();
  await server.stop();
});
