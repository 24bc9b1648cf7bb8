/** Lets the page measure, and prints what it found. Started by `npm run bench`. */

import { openBrowser, startServer } from './browser.ts';

const server = await startServer();
const browser = await openBrowser();
try {
  const page = await browser.newPage({ viewport: { width: 750, height: 1334 } });
  page.on('pageerror', (error) => console.error(String(error)));
  await page.goto(`${server.address}bench`);
  const result = await page.waitForFunction(() => Reflect.get(window, 'benchResult'), null, {
    timeout: 120_000,
  });
  console.table(await result.jsonValue());
} finally {
  await browser.close();
  await server.stop();
}
