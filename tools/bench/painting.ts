/** Measures how much work the busiest room is for a graphics card. */

import type { Browser } from 'playwright-core';
import { openRoom } from './openRoom.ts';

/** Size of the page in CSS pixels. The game is designed for twice this size. */
const PHONE = { width: 375, height: 667 };

/** Returns the frames per second in a browser without a graphics card, on a screen as sharp as a phone's. */
export async function measureSoftwareFrameRate(browser: Browser, address: string) {
  const page = await openRoom(browser, address, { viewport: PHONE, deviceScaleFactor: 3 });
  const play = (seconds: number) =>
    page.evaluate(async (time) => {
      const began = performance.now();
      let frames = 0;
      for (; performance.now() < began + time; frames++) {
        await new Promise(requestAnimationFrame);
        bench.engine(1);
      }
      return (1000 * frames) / (performance.now() - began);
    }, 1000 * seconds);
  // leave out the first frames: they are faster than the others
  await play(2);
  const rate = await play(8);
  await page.close();
  return rate;
}

/** Makes a pixel one level brighter each time it is painted. Its brightness then shows how often that happened. */
function countPaint() {
  const card = WebGL2RenderingContext.prototype;
  const { shaderSource, blendFunc, clearColor, disable } = card;
  card.shaderSource = function (shader, source) {
    const light = 'finalColor = vec4(1. / 255.)';
    shaderSource.call(this, shader, source.replace('finalColor = outColor * vColor', light));
  };
  card.blendFunc = card.blendFuncSeparate = function () {
    blendFunc.call(this, this.ONE, this.ONE);
  };
  card.clearColor = function () {
    clearColor.call(this, 0, 0, 0, 1);
  };
  card.disable = function (what) {
    if (what !== this.BLEND) disable.call(this, what);
  };
}

/** Returns how often a pixel is painted in each frame, on average. */
export async function measureOverdraw(browser: Browser, address: string) {
  const page = await openRoom(browser, address, { viewport: PHONE }, countPaint);
  const layers = await page.evaluate(() => {
    const { width, height } = document.querySelector('canvas') as HTMLCanvasElement;
    const card = document.querySelector('canvas')?.getContext('webgl2') as WebGL2RenderingContext;
    const pixels = new Uint8Array(4 * width * height);
    const FRAMES = 50;
    let light = 0;
    for (let frame = 0; frame < FRAMES; frame++) {
      bench.engine(10);
      card.readPixels(0, 0, width, height, card.RGBA, card.UNSIGNED_BYTE, pixels);
      for (let pixel = 0; pixel < pixels.length; pixel += 4) light += pixels[pixel];
    }
    return light / (width * height * FRAMES);
  });
  await page.close();
  return layers;
}
