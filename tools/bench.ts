/** Measures the busiest room and prints the results. Started by `npm run bench`. */

import { measureOverdraw, measureSoftwareFrameRate } from './bench/painting.ts';
import { measureScriptTimes } from './bench/scriptTimes.ts';
import { openBrowser, startServer } from './browser.ts';

const server = await startServer();
const browser = await openBrowser();
const address = `${server.address}bench`;
try {
  const { engine, renderer } = await measureScriptTimes(browser, address);
  console.log(
    `script time per frame: engine ${engine.toFixed(2)} ms, PixiJS alone ${renderer.toFixed(2)} ms`,
  );
  // the ratio is 2.4 to 2.7 on a machine that does nothing else
  console.log(`ratio: ${(engine / renderer).toFixed(1)} (should be at most 3 when nothing else runs)`);
  const frames = await measureSoftwareFrameRate(browser, address);
  const layers = await measureOverdraw(browser, address);
  console.log(`without a graphics card, at 3 pixels per CSS pixel: ${frames.toFixed(1)} frames per second`);
  console.log(`overdraw: each pixel is painted ${layers.toFixed(1)} times per frame`);
} finally {
  await browser.close();
  await server.stop();
}
