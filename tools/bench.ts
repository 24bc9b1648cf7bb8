/** Lets the page measure, and prints what it found. Started by `npm run bench`. */

import { openBrowser, startServer } from './browser.ts';

const server = await startServer();
const browser = await openBrowser();
try {
  const page = await browser.newPage({ viewport: { width: 750, height: 1334 } });
  page.on('pageerror', (error) => console.error(String(error)));
  await page.goto(`${server.address}bench`);
  const result = await page.waitForFunction(
    () => Reflect.get(window, 'benchResult') as { engine: number; renderer: number } | undefined,
    null,
    { timeout: 300_000 },
  );
  const { engine, renderer } = (await result.jsonValue()) ?? { engine: Number.NaN, renderer: Number.NaN };
  console.log(`script time a frame: engine ${engine.toFixed(2)} ms, bare renderer ${renderer.toFixed(2)} ms`);
  console.log(`ratio: ${(engine / renderer).toFixed(1)} (at most 3)`);
} finally {
  await browser.close();
  await server.stop();
}
