import type { Page } from 'playwright-core';
import { beforeAll, expect, it } from 'vitest';
import type { MessageLogEntry } from '../../server/MessageLog.ts';
import { enterHall } from '../browser.ts';
import { browser, server } from './stage.ts';

let page: Page;

beforeAll(async () => {
  page = await browser.newPage({ viewport: { width: 1600, height: 900 } });
  await page.goto(`${server.address}gallery?wire`);
});

async function send(id: number) {
  await page.selectOption('.list-panel select', String(id));
  await page.click('text="send"');
}

/** Returns the ids of all messages that the server has received, except for heartbeats. */
async function received() {
  const log = await server.test<MessageLogEntry[]>('log');
  return log.filter(({ direction, id }) => direction === 'in' && id !== 1).map(({ id }) => id);
}

it('opens the same account after a reload', async () => {
  await enterHall(page);
  const { uid } = await server.test<{ uid: number }>('account', { set: { user: { gold: 77 } } });
  await page.reload();
  await enterHall(page);
  const answer = page.locator('.list-panel .in', { hasText: '100002' });
  expect(await answer.textContent()).toMatch(new RegExp(`"uid":${uid},.*"gold":77,`));
});

it('reconnects and repeats requests without a response, but never sends a gift twice', async () => {
  const before = await received();
  for (const id of [110109, 110003, 110051]) await server.test('hold', { id });
  for (const id of [110109, 110003, 110051]) await send(id);
  await expect.poll(received).toEqual([...before, 110109, 110003, 110051]);
  await page.click('text="close the connection"');
  const after = [...before, 110109, 110003, 110051, 100002, 110109, 110051];
  await expect.poll(received, { timeout: 120_000 }).toEqual(after);
});
