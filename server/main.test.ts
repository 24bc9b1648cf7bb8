import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { setTimeout as wait } from 'node:timers/promises';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

// starting a server takes long on a busy computer
vi.setConfig({ testTimeout: 120_000 });

let folder: string;
const started: ReturnType<typeof run>[] = [];

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'server-'));
});
afterEach(async () => {
  for (const { server } of started) server.kill();
  await Promise.all(started.splice(0).map(({ ended }) => ended));
  rmSync(folder, { recursive: true });
});

function run(...options: string[]) {
  const server = spawn(process.execPath, [
    ...['--import', 'tsx', 'server/main.ts'],
    ...['--port', '0', '--page', join(folder, 'page'), '--data', folder, ...options],
  ]);
  return { server, ended: once(server, 'exit'), errors: text(server.stderr) };
}

async function start() {
  const process = run();
  started.push(process);
  const [line] = await once(process.server.stdout, 'data');
  const address = /http\S+/.exec(line)?.[0];
  const login = async (code: string): Promise<number> => {
    const reply = await fetch(`${address}svr/login?login_type=1&random_code=${code}`);
    return (await reply.json()).login_info.uid;
  };
  return { ...process, login };
}

test('prints one line if the server cannot start', async () => {
  writeFileSync(join(folder, 'accounts.json'), '{"accounts": [');
  const { ended, errors } = run();
  expect(await ended).toEqual([1, null]);
  expect(await errors).toMatch(/^The server cannot start: .*\n$/);
});

test('does not start with the accounts of another server, and prints its process id', async () => {
  const first = await start();
  const second = run();
  expect(await second.ended).toEqual([1, null]);
  expect(await second.errors).toContain(`Stop process ${first.server.pid}, then`);
});

// Skipped on Windows, which has no signals: `kill` would end the server before it can save the accounts.
test.skipIf(process.platform === 'win32')(
  'saves the accounts before it ends, even if it gets many signals',
  async () => {
    const { server, ended, login } = await start();
    await login('first');
    const uid = await login('second');
    const impatient = (async () => {
      while (server.exitCode === null && server.signalCode === null) {
        server.kill();
        await wait(1);
      }
    })();
    expect(await ended).toEqual([0, null]);
    await impatient;
    const again = await start();
    expect(await again.login('second')).toBe(uid);
  },
);
