/** Lets the page measure, and prints what it found. Started by `npm run bench`. */

import { openBrowser, startServer } from './browser.ts';

const server = await startServer();
const browser = await openBrowser();
try {
  // Only the script counts. Without a graphics card a large picture would keep it waiting.
  const page = await browser.newPage({ viewport: { width: 75, height: 133 } });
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
