/** Prints what the busiest room costs. Started by `npm run bench`. */

import { measureOverdraw, measureSoftwareFrameRate } from './bench/painting.ts';
import { measureScriptTimes } from './bench/scriptTimes.ts';
import { openBrowser, startServer } from './browser.ts';

const server = await startServer();
const browser = await openBrowser();
const address = `${server.address}bench`;
try {
  const { engine, renderer } = await measureScriptTimes(browser, address);
  console.log(`script time a frame: engine ${engine.toFixed(2)} ms, bare renderer ${renderer.toFixed(2)} ms`);
  // on a quiet machine it lies between 2.4 and 2.7; other programs add to it
  console.log(`ratio: ${(engine / renderer).toFixed(1)} (at most 3, with nothing else running)`);
  const frames = await measureSoftwareFrameRate(browser, address);
  const layers = await measureOverdraw(browser, address);
  console.log(`without a graphics card, at three pixels to a point: ${frames.toFixed(1)} frames a second`);
  console.log(`each pixel is painted ${layers.toFixed(1)} times a frame`);
} finally {
  await browser.close();
  await server.stop();
}
