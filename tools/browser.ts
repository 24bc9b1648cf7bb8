/** The game in a real browser, for journeys, pictures and measurements. */

import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { chromium, type Page } from 'playwright-core';

export interface RunningServer {
  address: string;
  stop(): Promise<void>;
}

/** The local server as for tests, on a free port, with accounts of its own. */
export async function startServer(): Promise<RunningServer> {
  const data = mkdtempSync(join(tmpdir(), 'game-data-'));
  const options = ['--test', '--port', '0', '--page', 'dist', '--data', data];
  const child = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts', ...options], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const ended = new Promise<void>((resolve) => child.once('close', () => resolve()));
  const address = await new Promise<string>((resolve, reject) => {
    createInterface(child.stdout).on('line', (line) => {
      const [, found] = /^Open (\S+)/.exec(line) ?? [];
      if (found) resolve(found);
    });
    ended.then(() => reject(new Error('The server ended before it was ready.')));
  });
  const stop = async () => {
    child.kill();
    await ended;
    rmSync(data, { recursive: true, force: true });
  };
  return { address, stop };
}

/** `npm test` and the like look for the program, and install it where they can. */
export function openBrowser() {
  return chromium.launch({
    executablePath: process.env.CHROMIUM || '/usr/bin/chromium',
    // Draws without a graphics card too.
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  });
}

/** Everything that goes wrong on the page from now on. */
export function errorsOf(page: Page): string[] {
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(String(error)));
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(`${message.text()} ${message.location().url}`);
  });
  return errors;
}
