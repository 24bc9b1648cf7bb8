import { spawn } from 'node:child_process';
import { expect, test } from 'vitest';
import { waitForSuccess } from './processes.ts';

test('fails if a process is killed or ends with an error', async () => {
  const start = (code: string) => spawn(process.execPath, ['-e', code]);
  await waitForSuccess(start(''));
  await expect(waitForSuccess(start('process.exit(1)'))).rejects.toThrow('message');
  const killed = start('setInterval(() => {}, 1000)');
  killed.kill('SIGKILL');
  await expect(waitForSuccess(killed)).rejects.toThrow('memory');
});
