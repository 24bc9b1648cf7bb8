import { spawn } from 'node:child_process';
import { expect, test } from 'vitest';
import { waitForSuccess } from './processes.ts';

test('a process has done its work only when it ends by itself and without an error', async () => {
  const start = (code: string) => spawn(process.execPath, ['-e', code]);
  await waitForSuccess(start(''));
  await expect(waitForSuccess(start('process.exit(1)'))).rejects.toThrow('message');
  const killed = start('setInterval(() => {}, 1000)');
  killed.kill('SIGKILL');
  await expect(waitForSuccess(killed)).rejects.toThrow('memory');
});
