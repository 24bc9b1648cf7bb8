import { afterAll } from 'vitest';
import { openBrowser, startServer } from '../browser.ts';

/** For the journeys of the file that imports them. */
export const [server, browser] = await Promise.all([startServer(), openBrowser()]);

afterAll(async () => {
  await browser.close();
  await server.stop();
});
