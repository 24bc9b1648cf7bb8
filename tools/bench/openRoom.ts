import type { Browser, BrowserContextOptions } from 'playwright-core';
import type { Bench } from '../../gallery/bench.ts';

declare global {
  /** Defined by the page `bench.html`. */
  var bench: Bench;
}

/** Opens the bench page. `prepare` runs there before all other scripts. */
export async function openRoom(
  browser: Browser,
  address: string,
  options: BrowserContextOptions,
  prepare = () => {},
) {
  const page = await browser.newPage(options);
  page.on('pageerror', (error) => console.error(String(error)));
  await page.addInitScript(prepare);
  await page.goto(address);
  await page.waitForFunction(() => 'bench' in window);
  return page;
}
