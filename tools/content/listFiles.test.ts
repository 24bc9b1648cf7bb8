import { expect, it, vi } from 'vitest';
import { listFiles } from './listFiles.ts';

vi.mock('node:path', async (load) => (await load<typeof import('node:path')>()).win32);

it('lists paths with slashes on Windows too', () => {
  expect(listFiles('sound')).toContain('effects/blasts.ts');
});
