import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, statSync, truncateSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { GUEST } from './Account.ts';
import { AccountStore } from './AccountStore.ts';
import { Accounts } from './Accounts.ts';
import { Directory } from './Directory.ts';
import { openAccountStore } from './openAccountStore.ts';
import { ServerClock } from './ServerClock.ts';

const WECHAT = 4;

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'store-'));
});
afterEach(() => rmSync(folder, { recursive: true }));

const open = () => new Accounts(openAccountStore(folder), new Directory(new ServerClock()));

test('imports accounts from an old file once, and counts no time online after a crash', async () => {
  const score = { rtype: 0, period: 20_000, score: 5, isSettled: true };
  const old = {
    uid: 10_007,
    key: 'k',
    login_type: 1,
    user: { gold: 3 },
    total_fire_gold: 10,
    missions: { online_since: 5 },
    scores: [score],
    address: { name: '李雷', phone: '13800138000', address: '  ' },
  };
  const file = join(folder, 'accounts.json');
  writeFileSync(file, JSON.stringify({ nextUid: 10_008, accounts: [old] }));
  const first = open();
  const known = first.findReadonly(10_007);
  // the blank address is removed, so the player can enter another one
  expect([known?.user.gold, known?.missions.online_since, known?.address]).toEqual([3, 0, null]);
  expect([first.openedBy('new', 1).uid, first.notes.closedRankings]).toEqual([10_008, { 0: 20_000 }]);
  await first.close();

  writeFileSync(file, '{"accounts": [');
  const second = open();
  expect([10_007, 10_008].map((uid) => second.findReadonly(uid)?.user.gold)).toEqual([3, 5000]);
  expect(second.isKnown('new', 1)).toBe(true);
  await second.close();
  for (const path of ['accounts/data.mdb', 'accounts/lock.mdb', 'accounts.json']) {
    expect(statSync(join(folder, path)).mode & 0o077).toBe(0);
  }
});

test('imports accounts from an old file that appears later, unless players have played since', async () => {
  const first = open();
  first.openedBy('operator', 1);
  await first.close();
  const file = join(folder, 'accounts.json');
  const old = { login_type: 1, user: { gold: 3 } };
  const later = { accounts: [10_001, 10_002].map((uid) => ({ ...old, uid, key: `key ${uid}` })) };
  writeFileSync(file, JSON.stringify(later));
  const second = open();
  expect([10_001, 10_002].map((uid) => second.findReadonly(uid)?.user.gold)).toEqual([3, 3]);
  expect(second.isKnown('operator', 1)).toBe(false);
  second.openedBy('new', 1).total_fire_gold = 10;
  await second.close();

  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  await open().close();
  expect(errors).not.toHaveBeenCalled();
  writeFileSync(file, JSON.stringify({ accounts: [{ ...old, uid: 10_003, key: 'another' }] }));
  const third = open();
  expect(errors.mock.calls.join()).toMatch(/^Started without old accounts: .*json cannot be imported/);
  expect(third.isKnown('new', 1)).toBe(true);
  await third.close();
  errors.mockRestore();
});

function breakPages(file: string) {
  const bytes = readFileSync(file);
  for (let page = 3; page < bytes.length / 4096; page += 7) bytes.fill(0xff, page * 4096, (page + 1) * 4096);
  writeFileSync(file, bytes);
}

test.each([
  ['not a database', (file: string) => writeFileSync(file, 'x'.repeat(10_000))],
  ['cut off', (file: string) => truncateSync(file, 20_000)],
  ['unreadable', (file: string) => [rmSync(file), mkdirSync(file)]],
  ['broken inside', breakPages],
])('throws for a store that is %s, and does not change it', async (_case, spoil) => {
  const path = join(folder, 'accounts');
  const store = new AccountStore(path);
  await store.write(new Map([...Array(1000)].map((_, uid) => [uid, 'x'.repeat(1500)])));
  await store.close();
  const file = join(path, 'data.mdb');
  spoil(file);
  const { size } = statSync(file);
  expect(() => new AccountStore(path)).toThrow(/^the accounts in .* cannot be read \(.*\)$/);
  expect(statSync(file).size).toBe(size);
});

test('only one server can use a store at a time, and a killed server does not block it', async () => {
  const path = join(folder, 'accounts');
  const open = `import('./server/AccountStore.ts').then(({ AccountStore }) => {
    new AccountStore(process.argv[1]);
    console.log('open');
    setInterval(() => {}, 1000);
  })`;
  const other = spawn(process.execPath, ['--import', 'tsx', '-e', open, path]);
  await once(other.stdout, 'data');
  expect(() => new AccountStore(path)).toThrow(`Stop process ${other.pid}, then`);
  other.kill('SIGKILL');
  await once(other, 'exit');
  await new AccountStore(path).close();
});

test('throws for an old file that cannot be read', () => {
  writeFileSync(join(folder, 'accounts.json'), '{"accounts": [');
  expect(open).toThrow(/cannot be imported/);
});

test('guests get their account even if the keyboard has capitalized the first letter of the code', async () => {
  const accounts = open();
  const uid = (code: string, loginType = GUEST) => accounts.openedBy(code, loginType).uid;
  const [tom, eve] = [uid('Tom'), uid('eve')];
  expect([uid('tom'), uid('Eve'), uid('Tom')]).toEqual([tom, eve, tom]);
  expect(accounts.isKnown('tom', GUEST)).toBe(true);
  const others = [uid('toM'), uid('Tom', WECHAT), uid('tom', WECHAT)];
  expect(new Set([tom, eve, ...others]).size).toBe(5);
  await accounts.close();
});
