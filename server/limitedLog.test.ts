import { afterEach, expect, test, vi } from 'vitest';
import { limitedLog } from './limitedLog.ts';

afterEach(() => {
  vi.useRealTimers();
});

test('leaves out lines when there are too many, and then logs how many', () => {
  vi.useFakeTimers({ toFake: ['performance'] });
  const lines: string[] = [];
  const log = limitedLog((line) => lines.push(line));
  for (let sent = 0; sent < 5000; sent++) log('rubbish');
  vi.advanceTimersByTime(1000);
  log('news');
  expect(lines).toHaveLength(1002);
  expect(lines.slice(-2)).toEqual(['4000 lines left out', 'news']);
});
