/** Everything that `npm run look` can show: one line for each screen, panel or moment. */

import { readdirSync } from 'node:fs';
import type { Page } from 'playwright-core';

export interface View {
  /** Address on the server. */
  path: string;
  /** Files that never arrive, so that the game stands still where it waits for them. */
  hold?: RegExp;
  /** Brings the page to the moment, from its opening on. */
  reach(page: Page): Promise<unknown>;
}

const gamePackage = /\/(assets\/game\.js|src\/game\/index\.ts)/;

const gallery = readdirSync('gallery/sections').map((file): [string, View] => {
  const name = file.replace('.ts', '');
  return [`gallery-${name}`, { path: `/gallery?${name}`, reach: drawn }];
});

export const views: Record<string, View> = {
  launch: { path: '/', hold: gamePackage, reach: uncovered },
  ...Object.fromEntries(gallery),
};

/** Fonts and pictures have come, and the first moments are over. */
async function drawn(page: Page) {
  await page.waitForSelector('#game canvas');
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(300);
}

/** The launch picture without the layer that covers it at first. */
async function uncovered(page: Page) {
  await page.waitForSelector('#game canvas');
  await page.waitForTimeout(2500);
}
