import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

const [, firstScript] = /<script>(.*?)<\/script>/s.exec(readFileSync('index.html', 'utf8')) ?? [];

/**
 * Runs the first script of index.html. `answer` returns the page that the server sends. `history` simulates the
 * browser's history.
 */
function openPage(answer: () => string, history = { state: null }) {
  vi.setSystemTime(0);
  const fetch = vi.fn(async (_address: string) => new Response(answer()));
  const reload = vi.fn();
  const lost: ((event: object) => void)[] = [];
  const page = {
    fetch,
    location: { reload },
    history: Object.assign(history, { replaceState: (state: null) => Object.assign(history, { state }) }),
    performance: { now: Date.now },
    document: { querySelectorAll: () => [{ href: '/script.js' }] },
    addEventListener: (_name: string, hearer: (event: object) => void) => lost.push(hearer),
  };
  const run = new Function(...Object.keys(page), `${firstScript}; return startAgain`);
  const startAgain: () => void = run(...Object.values(page));
  const loseScript = () => lost.forEach((hearer) => void hearer({ target: { localName: 'script' } }));
  return { fetch, reload, history, startAgain, loseScript };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('asks every two seconds whether the server is back, even if several scripts failed to load', async () => {
  let answer = 'Not found';
  const { fetch, reload, startAgain, loseScript } = openPage(() => answer);
  for (let second = 0; second < 10; second++) {
    loseScript();
    startAgain();
    await vi.advanceTimersByTimeAsync(1000);
  }
  expect(fetch).toHaveBeenCalledTimes(6);
  expect(reload).not.toHaveBeenCalled();
  answer = '<main id="game">';
  await vi.advanceTimersByTimeAsync(10_000);
  expect(reload).toHaveBeenCalledTimes(1);
});

it('fetches the scripts and reloads the page at once, or after ten seconds if it has just reloaded', async () => {
  const answer = () => '<main id="game">';
  const first = openPage(answer);
  first.startAgain();
  await vi.advanceTimersByTimeAsync(0);
  expect(first.fetch.mock.calls).toEqual([[''], ['/script.js']]);
  expect(first.reload).toHaveBeenCalled();
  const second = openPage(answer, first.history);
  await vi.advanceTimersByTimeAsync(1000);
  second.startAgain();
  await vi.advanceTimersByTimeAsync(8900);
  expect(second.reload).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(200);
  expect(second.reload).toHaveBeenCalled();
});
