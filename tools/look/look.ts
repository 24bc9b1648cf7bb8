/** Saves screenshots of the chosen views in several sizes. Started by `npm run look`. */

import { mkdir } from 'node:fs/promises';
import { parseArgs } from 'node:util';
import type { Browser } from 'playwright-core';
import sharp from 'sharp';
import { errorsOf, openBrowser, reduceDrawing, startServer } from '../browser.ts';
import { views } from './views.ts';

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    at: { type: 'string' },
    /** Sizes of the screenshots: by default, a common phone, a long phone and a tablet. */
    size: { type: 'string', multiple: true, default: ['750x1334', '750x1624', '1000x1334'] },
    /** File for a picture that shows the views side by side, in the first of the sizes above. */
    together: { type: 'string' },
  },
});

/**
 * Returns true if the word is the view's name, or the beginning of the name. For example, "gallery" chooses
 * "gallery-text", too.
 */
const isMeant = (word: string, name: string) => name === word || name.startsWith(`${word}-`);
const names = Object.keys(views);
const chosen = [...new Set(positionals.flatMap((word) => names.filter((name) => isMeant(word, name))))];
/** Arguments that match no view. Views with errors join this list later. */
const failed = positionals.filter((word) => !names.some((name) => isMeant(word, name)));

/** Time limit for a screenshot in milliseconds. */
const TIMEOUT = 180_000;

/** Saves a screenshot of a view. Returns all errors that occurred. */
async function takeScreenshot(browser: Browser, address: string, name: string, size: string) {
  const view = views[name];
  const [width, height] = size.split('x').map(Number);
  const page = await browser.newPage({ viewport: { width, height } });
  const errors = errorsOf(page);
  // limits only the total time, because any step can be slow on a busy machine
  const limit = setTimeout(() => page.close(), TIMEOUT);
  page.setDefaultTimeout(0);
  const path = `pictures/${name}-${size}.png`;
  try {
    await reduceDrawing(page);
    // never responds to requests for the files in `view.hold`
    if (view.hold) await page.route(view.hold, () => {});
    // doesn't wait for all files, because those in `view.hold` never arrive
    await page.goto(new URL(view.path, address).href, { waitUntil: 'commit' });
    await view.reach(page);
    await page.screenshot({ path });
  } catch (error) {
    errors.push(String(error));
  }
  clearTimeout(limit);
  await page.close();
  console.log([path, ...errors].join('\n  '));
  return errors;
}

/** Width of the screenshots in the picture that `--together` makes, and the gap between them, in pixels. */
const SMALL = { width: 300, gap: 12 };

async function putTogether(names: readonly string[], size: string, file: string) {
  const step = SMALL.width + SMALL.gap;
  const pictures = await Promise.all(
    names.map((name) => sharp(`pictures/${name}-${size}.png`).resize(SMALL.width).toBuffer()),
  );
  const { height = 0 } = await sharp(pictures[0]).metadata();
  const ground = {
    width: names.length * step - SMALL.gap,
    height,
    channels: 4,
    background: '#0000',
  } as const;
  await sharp({ create: ground })
    .composite(pictures.map((input, place) => ({ input, left: place * step, top: 0 })))
    .webp({ quality: 80 })
    .toFile(file);
}

if (chosen.length === 0) {
  console.log(
    `npm run look -- NAME... [--size WIDTHxHEIGHT]... [--at ADDRESS] [--together FILE]\n${Object.keys(views).join('\n')}`,
  );
  process.exitCode = positionals.length === 0 ? 0 : 1;
} else {
  await mkdir('pictures', { recursive: true });
  const server = values.at ? undefined : await startServer();
  const browser = await openBrowser();
  try {
    const address = values.at ?? server?.address ?? '';
    // Takes one view after the other, because every open page slows down the computer.
    for (const name of chosen) {
      const errors = await Promise.all(
        values.size.map((size) => takeScreenshot(browser, address, name, size)),
      );
      if (errors.flat().length > 0) failed.push(name);
    }
    if (values.together) await putTogether(chosen, values.size[0], values.together);
    if (failed.length > 0) {
      console.log(`Failed: ${failed.join(' ')}`);
      process.exitCode = 1;
    }
  } finally {
    await browser.close();
    await server?.stop();
  }
}
