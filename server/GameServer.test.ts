import { createHash } from 'node:crypto';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { gunzipSync } from 'node:zlib';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import { decodeMessage, encodeMessage } from '../src/network/schema/codec.ts';
import { emResponseCode, type UserId } from '../src/network/schema/World.ts';
import { readHistory, readHistoryCookies } from '../src/platform/loginHistory.ts';
import type { Account } from './Account.ts';
import { AccountStore } from './AccountStore.ts';
import { type Frame, packFrame, readFrame } from './frame.ts';
import { GameServer } from './GameServer.ts';
import { handlers } from './handlers/index.ts';
import type { Player } from './Player.ts';
import { tables } from './tables.ts';

const login = ZbNetCommond.CS_MSG_PLAYER_LOGIN;
const heartbeat = ZbNetCommond.CS_MSG_HEART_BEAT;
const nothing = new Uint8Array();

let folder: string;
let page: string;
let server: GameServer;
let port: number;
let lines: string[];

async function start(test = true, proxy = false) {
  lines = [];
  server = new GameServer({ page, data: folder, test, proxy, log: (line) => lines.push(line) });
  port = await server.listen(0);
}

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'server-'));
  page = join(folder, 'page');
  mkdirSync(page);
  await start();
});

afterEach(async () => {
  vi.restoreAllMocks();
  await server.close();
  rmSync(folder, { recursive: true });
});

interface LoginInfo {
  uid: number;
  token: string;
  nick: string;
  gateAddr: string;
}

async function get(path: string) {
  return (await fetch(`http://localhost:${port}${path}`)).json();
}

async function webLogin(code: string): Promise<LoginInfo> {
  return (await get(`/qa/svr/login?login_type=1&random_code=${encodeURIComponent(code)}`)).login_info;
}

/** Returns an account as it is saved on disk. */
const onDisk = (uid: UserId) => JSON.parse(new AccountStore(join(folder, 'accounts')).read(uid) ?? 'null');

async function command(name: string, input: object) {
  const address = `http://localhost:${port}/test/${name}`;
  const response = await fetch(address, { method: 'POST', body: JSON.stringify(input) });
  return {
    status: response.status,
    ...((await response.json().catch(() => ({}))) as Record<string, unknown>),
  };
}

/** The client's side of a connection. */
class Line {
  readonly socket: WebSocket;
  readonly frames: Frame[] = [];
  closed = false;

  constructor(address: string) {
    this.socket = new WebSocket(address);
    this.socket.on('message', (data) => this.frames.push(readFrame(data as Buffer) as Frame));
    this.socket.on('close', () => {
      this.closed = true;
    });
    this.socket.on('error', () => {});
  }

  static async open(info: LoginInfo): Promise<Line> {
    const line = new Line(info.gateAddr);
    await new Promise((resolve) => line.socket.once('open', resolve));
    return line;
  }

  send(id: number, body: Uint8Array | null = nothing, uid: UserId = 0) {
    this.socket.send(packFrame({ id, uid, body: body ?? nothing }));
  }

  login({ uid, token }: { uid: UserId; token: string }) {
    this.send(login, encodeMessage('PbCsPlayerLoginReqMsg', { uid, token }), uid);
  }

  /** Returns the next message with this id, and waits for it if necessary. */
  async next(id: number): Promise<Frame> {
    await vi.waitFor(() => expect(this.frames.map((frame) => frame.id)).toContain(id), { interval: 2 });
    return this.frames.splice(
      this.frames.findIndex((frame) => frame.id === id),
      1,
    )[0];
  }

  async loginAnswer() {
    return decodeMessage('PbCsPlayerLoginResMsg', (await this.next(login)).body);
  }
}

async function enter(code: string) {
  const info = await webLogin(code);
  const line = await Line.open(info);
  line.login(info);
  await line.next(login);
  return { ...info, line };
}

test('a guest can log in, gets all messages that open the hall, and has the same account after a restart', async () => {
  const info = await webLogin('x&login_type=4|a-b');
  // the token of the first login must stay valid after a second login
  await webLogin('x&login_type=4|a-b');
  const line = await Line.open(info);
  line.login(info);
  await vi.waitFor(() => expect(line.frames).toHaveLength(8));
  expect(line.frames.map((frame) => frame.id)).toEqual([
    100002, 110007, 110068, 110012, 110091, 110024, 110095, 110094,
  ]);
  const answer = await line.loginAnswer();
  expect(answer?.ret?.err_code).toBe(0);
  const [[, gold], ...items] = (tables.GetPlayerInitData()?.item ?? []).map(Object.values);
  expect(answer?.user_info).toMatchObject({
    uid: info.uid,
    nick_name: info.nick,
    gold: +gold,
    pay_pao2: 100,
  });
  expect(answer?.player_item_info?.items.map(({ item_id, count }) => [`${item_id}`, `${count}`])).toEqual(
    items,
  );
  const rooms = answer?.config_info?.room_items.map((room) => [
    room.room_type,
    room.min_golds,
    room.open_times,
  ]);
  expect(rooms).toEqual([...tables.m_roomMap.values()].map((room) => [room.ROOM_TYPE, room.mingolds, '']));

  await command('account', { set: { user: { gold: 7 } } });
  await server.close();
  await start();
  const again = await webLogin('x&login_type=4|a-b');
  expect(again.uid).toBe(info.uid);
  expect((await webLogin('another')).uid).not.toBe(info.uid);
  const newLine = await Line.open(again);
  newLine.login(again);
  expect((await newLine.loginAnswer())?.user_info?.gold).toBe(7);
});

test('a wrong token is refused, and a login elsewhere closes the first connection', async () => {
  const first = await enter('one');
  const other = await webLogin('two');
  const stranger = await Line.open(other);
  stranger.login({ uid: first.uid, token: other.token });
  expect((await stranger.loginAnswer())?.ret).toMatchObject({
    err_code: 100,
    err_msg: expect.stringMatching(/./),
  });
  first.line.send(heartbeat);
  await first.line.next(heartbeat);

  const second = await enter('one');
  await first.line.next(ZbNetCommond.CS_MSG_PLAYER_KICK);
  await vi.waitFor(() => expect(first.line.closed).toBe(true));
  second.line.send(heartbeat);
  await second.line.next(heartbeat);
});

test('invalid messages do not affect other players', async () => {
  const honest = await enter('honest');
  const before = await command('account', { uid: honest.uid });
  const rude = await enter('rude');
  rude.line.socket.send('a text');
  rude.line.socket.send(nothing);
  rude.line.socket.send(new Uint8Array(15));
  rude.line.send(999_999);
  rude.line.send(ZbNetCommond.CS_MSG_PLAYER_KICK);
  rude.line.send(ZbNetCommond.CS_MSG_GAME_TASK_POINTS, new Uint8Array([8]));
  rude.line.send(ZbNetCommond.CS_MSG_GAME_TASK_POINTS, new Uint8Array(9000).fill(0x0b));
  expect(rude.line.closed).toBe(false);
  rude.line.send(heartbeat, nothing, honest.uid);
  await rude.line.next(heartbeat);
  const log = server.game.messages.of(rude.uid);
  expect(log.filter(({ id }) => id === heartbeat).map(({ uid }) => uid)).toEqual([honest.uid, rude.uid]);

  for (let sent = 0; sent < 20; sent++) rude.line.send(999_999);
  await vi.waitFor(() => expect(rude.line.closed).toBe(true));

  const long = await enter('long');
  long.line.send(heartbeat, new Uint8Array(1_000_000));
  const fast = await enter('fast');
  for (let sent = 0; sent < 400; sent++) fast.line.send(heartbeat);
  await vi.waitFor(() => expect([long.line.closed, fast.line.closed]).toEqual([true, true]));

  const sent = performance.now();
  honest.line.send(heartbeat);
  await honest.line.next(heartbeat);
  expect(performance.now() - sent).toBeLessThan(100);
  expect(await command('account', { uid: honest.uid })).toEqual(before);
});

test('a connection that no longer answers pings is closed', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  try {
    const [living, dead] = [await enter('living'), await enter('dead')];
    dead.line.socket.pause();
    const { connection } = server.game.player(living.uid) as Player;
    const heard = connection.lastHeard;
    vi.advanceTimersByTime(15_000);
    await vi.waitFor(() => expect(connection.lastHeard).toBeGreaterThan(heard));
    vi.advanceTimersByTime(15_000);
    await vi.waitFor(() => expect(server.game.player(dead.uid)).toBeUndefined());
    expect(server.game.player(living.uid)).toBeDefined();
  } finally {
    vi.useRealTimers();
  }
});

test('a client that does not read its messages is disconnected', async () => {
  const { line, uid } = await enter('deaf');
  line.socket.pause();
  const fields = { content: 'x'.repeat(20_000) };
  await command('push', { uid, id: ZbNetCommond.CS_MSG_GAME_PMD_MSG, fields, count: 1000 });
  await vi.waitFor(() => expect(server.game.player(uid)).toBeUndefined());
});

test('before the login, other messages are ignored, and too many of them close the connection', async () => {
  const line = await Line.open(await webLogin('loud'));
  for (let sent = 0; sent < 20; sent++) line.send(heartbeat);
  await vi.waitFor(() => expect(line.closed).toBe(true));
  expect(line.frames).toHaveLength(0);
  expect(lines).toEqual([
    expect.stringContaining('message 1 before the login'),
    expect.stringContaining('too many invalid messages'),
  ]);
});

test('a login waits while its account is being saved, and is dropped if the connection closes meanwhile', async () => {
  const [leaving, staying] = [await webLogin('one'), await webLogin('two')];
  const lines = [await Line.open(leaving), await Line.open(staying)];
  let fail = () => {};
  vi.spyOn(AccountStore.prototype, 'write').mockImplementationOnce(
    () =>
      new Promise((_, reject) => {
        fail = () => reject(new Error('full'));
      }),
  );
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { accounts, messages, players } = server.game;
  const changing = accounts.ledger.commit(() => {
    for (const { uid } of [leaving, staying]) (accounts.find(uid) as Account).user.gold = 7;
  });
  const outcome = expect(changing).rejects.toThrow('full');
  const arrived = vi.spyOn(messages, 'add');
  lines[0].login(leaving);
  lines[0].socket.close();
  lines[1].login(staying);
  await vi.waitFor(() => expect([lines[0].closed, arrived.mock.calls.length]).toEqual([true, 2]));
  fail();
  await outcome;
  await lines[1].loginAnswer();
  // the player has the welcome mail, although an earlier save of the account has failed
  expect([...players].map(({ account }) => [account.uid, account.mails.length])).toEqual([[staying.uid, 1]]);
});

test('if a handler throws, the client gets an error, nothing changes, and the next request works', async () => {
  const id = ZbNetCommond.CS_MSG_GAME_TASK_POINTS;
  const fail = vi.fn(({ account }: Player) => {
    account.user.gold = 0;
    throw new Error('broken');
  });
  const old = handlers[id];
  handlers[id] = fail;
  try {
    const { line, uid } = await enter('one');
    const before = await command('account', { uid });
    line.send(id, encodeMessage('PBCsGameTaskPointReqMsg', { task_id: 3, task_d_type: 1 }));
    const answer = decodeMessage('PBCsGameTaskPointResMsg', (await line.next(id)).body);
    expect(answer).toMatchObject({ ret: { err_code: 225 }, task_id: 3, task_d_type: 1 });
    expect(await command('account', { uid })).toEqual(before);
    line.send(heartbeat);
    await line.next(heartbeat);
  } finally {
    handlers[id] = old;
  }
});

test('a user id keeps all its digits', async () => {
  await server.close();
  const key = createHash('sha256').update('1 long id').digest('base64url');
  const accounts = [{ uid: '9007199254740993', key, login_type: 1 }];
  rmSync(join(folder, 'accounts'), { recursive: true });
  writeFileSync(join(folder, 'accounts.json'), JSON.stringify({ accounts }));
  await start();
  const reply = await fetch(`http://localhost:${port}//yxly//svr/login?login_type=1&random_code=long%20id`);
  const text = await reply.text();
  expect(text).toContain('"uid":9007199254740993');
  const info = JSON.parse(text).login_info;
  const line = await Line.open(info);
  line.login({ uid: '9007199254740993', token: info.token });
  const frame = await line.next(login);
  expect(frame.uid).toBe('9007199254740993');
  expect(decodeMessage('PbCsPlayerLoginResMsg', frame.body)?.user_info?.uid).toBe('9007199254740993');
});

test("the guests of a device are saved in a cookie, but not a guest from a stranger's link", async () => {
  const cookieOf = async (query: string, headers = {}) => {
    const reply = await fetch(`http://localhost:${port}/svr/login?${query}`, { headers });
    return reply.headers.get('set-cookie')?.split(';')[0];
  };
  let cookie = 'a=b';
  for (const code of ['guest1', '5%25+|-%3B=%F0%9F%90%9F', 'guest2', 'guest1'])
    cookie = `a=b; ${await cookieOf(`login_type=1&random_code=${code}`, { cookie })}`;
  const codes = readHistory(readHistoryCookies(cookie)[0]).map(({ randomCode }) => randomCode);
  expect(codes).toEqual(['5% |-;=🐟', 'guest2', 'guest1']);

  const accept = 'text/html,*/*;q=0.8';
  expect(await cookieOf('login_type=1&random_code=guest3', { accept })).toBeUndefined();
  expect(await cookieOf('login_type=4&code=x')).toBeUndefined();
});

test('tokens and login codes are neither logged nor saved as plain text', async () => {
  const output = vi.spyOn(console, 'log');
  const { token, line, uid } = await enter('guest-code-77');
  line.login({ uid, token });
  line.login({ uid, token });
  await vi.waitFor(() => expect(lines.join()).toContain('a second login'));
  await server.game.accounts.ledger.save();
  const written = [...lines, ...output.mock.calls.flat(), onDisk(uid)].join();
  expect(written).not.toContain(token);
  expect(written).not.toContain('guest-code-77');
});

test('an order can only be confirmed for its owner, and is saved before the response', async () => {
  const { uid } = await webLogin('payer');
  await command('account', { uid, set: { orders: { A1: { product_id: 1, paid: false } } } });
  const confirm = async (user: number, order: string) =>
    (await get(`/qa//pay/wechat_midas_nocheck?Uid=${user}&OrderId=${order}`)).ret;
  expect(await confirm(uid, 'A1')).toBe(0);
  // a crash must not undo a confirmed payment
  expect(onDisk(uid).orders.A1.paid).toBe(true);
  expect(await confirm(uid, 'A1')).toBe(0);
  expect(await confirm(uid, 'toString')).not.toBe(0);
  expect(await confirm((await webLogin('thief')).uid, 'A1')).not.toBe(0);
});

/** Number of diamonds that players get for product 21. */
const DIAMONDS = tables.getShopItemById(21)?.items[0].item_count ?? 0;

test('a payment that could not be saved can be confirmed again, and is delivered once', async () => {
  const { uid } = await webLogin('payer');
  await command('account', { uid, set: { orders: { A1: { product_id: 21, paid: false } } } });
  const confirm = () => fetch(`http://localhost:${port}/pay/wechat_midas_nocheck?Uid=${uid}&OrderId=A1`);
  const write = vi.spyOn(AccountStore.prototype, 'write').mockRejectedValue(new Error('full'));
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect([(await confirm()).status, (await confirm()).status]).toEqual([500, 500]);
  write.mockRestore();
  expect(await (await confirm()).json()).toEqual({ ret: 0 });
  expect(onDisk(uid).user.diamond).toBe(DIAMONDS);
});

test('a shot is saved soon, not only when the player leaves', async () => {
  const { line, uid } = await enter('pilot');
  const id = ZbNetCommond.CS_MSG_GAME_ENTER_ROOM;
  for (const ready of [false, true]) {
    line.send(id, encodeMessage('PbCsGameEnterRoomReqMsg', { enter: true, ready, room_type: 1 }));
    await line.next(id);
  }
  await server.game.accounts.ledger.save();
  const { gold } = onDisk(uid).user;
  line.send(ZbNetCommond.CS_MSG_ROOM_BULLET, encodeMessage('PBCsRoomPlayerBulletReqMsg', { bullet_id: 1 }));
  await vi.waitFor(() => expect(onDisk(uid).user.gold).toBe(gold - 10), { timeout: 2000 });
});

test('if entering the timed room could not be saved, the next attempt pays for it', async () => {
  const { line, uid } = await enter('pilot');
  await command('account', { uid, set: { user: { gold: 1_000_000 }, items: { 44: 8 } } });
  const id = ZbNetCommond.CS_MSG_GAME_ENTER_ROOM;
  const goIn = async () => {
    line.send(id, encodeMessage('PbCsGameEnterRoomReqMsg', { enter: true, ready: false, room_type: 1000 }));
    return decodeMessage('PbCsGameEnterRoomResMsg', (await line.next(id)).body)?.ret?.err_code ?? 0;
  };
  vi.spyOn(AccountStore.prototype, 'write').mockRejectedValueOnce(new Error('full'));
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect([await goIn(), await goIn()]).toEqual([225, 0]);
  const { items } = (await command('account', { uid })) as unknown as Account;
  expect(items).not.toHaveProperty('44');
});

test('the command "pay" pays an order once: the one with the given id, or the last one of a player', async () => {
  const { uid } = await webLogin('phone');
  const order = { product_id: 21, paid: false };
  await command('account', { uid, set: { orders: { A1: order, A2: order } } });
  for (const input of [{ order: 'A1' }, { order: 'A1' }, { uid }]) await command('pay', input);
  expect(await command('account', { uid })).toMatchObject({ user: { diamond: 2 * DIAMONDS } });
  expect((await command('pay', { order: 'A3' })).status).toBe(400);
});

test('a release only changes the given files of the installed app', async () => {
  writeFileSync(join(page, 'index.html'), 'old');
  writeFileSync(join(page, 'sky.webp'), 'sky');
  const base = '/resource/yxly/res/1.0.0/yxly/';
  const installed = await get('/hosts/phone/project.manifest');
  await command('release', { files: { 'index.html': 'new' }, damaged: ['sky.webp'] });
  const { assets, packageUrl, ...released } = await get(`${base}project.manifest`);
  expect([installed.version, released.version]).toEqual(['1.0.0', '1.0.1']);
  expect(assets['sky.webp']).toEqual(installed.assets['sky.webp']);
  expect(assets['index.html'].md5).not.toBe(installed.assets['index.html'].md5);
  const read = async (path: string) => Buffer.from(await (await fetch(packageUrl + path)).arrayBuffer());
  expect(gunzipSync(await read('index.html')).toString()).toBe('new');
  expect((await read('sky.webp')).toString()).not.toBe('sky');
  expect((await fetch(`${packageUrl}..%2findex.html`)).status).toBe(404);
});

test('no request is answered while the server is closing', async () => {
  const closing = server.close();
  await expect(webLogin('late')).rejects.toThrow();
  await closing;
});

test('test commands force rare events', async () => {
  const { line, uid } = await enter('one');
  const record = ZbNetCommond.CS_MSG_GAME_EXCHANGE_RECORD;
  await command('refuse', { id: record, code: 185 });
  line.send(record);
  const refusal = decodeMessage('PbCsGameExchangeRecordResMsg', (await line.next(record)).body);
  expect(refusal?.ret?.err_code).toBe(185);

  await command('push', { id: ZbNetCommond.CS_MSG_GAME_PMD_MSG, fields: { content: 'news' }, count: 3 });
  const news = decodeMessage('PBCsGamePmdBroadMsg', (await line.next(ZbNetCommond.CS_MSG_GAME_PMD_MSG)).body);
  expect(news?.content).toBe('news');

  await command('change', { id: record, fields: { ret: { err_code: 7 } } });
  await command('refuse', { id: record, code: 185 });
  line.send(record);
  const changed = decodeMessage('PbCsGameExchangeRecordResMsg', (await line.next(record)).body);
  expect(changed?.ret?.err_code).toBe(7);

  await command('hold', { id: heartbeat });
  await command('hold', { path: 'announcement', seconds: 0.1 });
  line.send(heartbeat);
  const asked = performance.now();
  await command('clock', { seconds: 86_400 });
  await command('notice', { announcements: [{ id: 1 }], white_user: true });
  const notice = await get('/qa/api/announcement?pkg_platform=1');
  expect(performance.now() - asked).toBeGreaterThan(90);
  expect(notice).toMatchObject({ ret: 0, announcements: [{ id: 1 }], white_user: true });
  expect(notice.cur_time).toBeGreaterThan(Date.now() / 1000 + 86_000);
  expect(line.frames.map((frame) => frame.id)).not.toContain(heartbeat);

  await command('away', { seconds: 1, http: true });
  await command('drop', { uid });
  await vi.waitFor(() => expect(line.closed).toBe(true));
  await expect(webLogin('one')).rejects.toThrow();
  await wait(1000);
  await enter('one');

  expect((await command('push', { id: 5, fields: { content: 'lost' } })).status).toBe(400);
  expect((await command('toString', {})).status).toBe(400);
});

test('without the option "test", there are no test commands and no logins without proof', async () => {
  await server.close();
  await start(false);
  expect((await command('account', {})).status).toBe(404);
  expect((await get('/qa/svr/login?login_type=4&code=x')).ret).not.toBe(0);
});

describe('behind a proxy', () => {
  const ask = async (path: string, headers: Record<string, string>, method = 'GET') => {
    const body = method === 'POST' ? '{}' : undefined;
    const reply = await fetch(`http://localhost:${port}${path}`, { method, headers, body });
    return { status: reply.status, ...((await reply.json().catch(() => ({}))) as { ret?: number }) };
  };
  const guest = (code: string | number, address: string) =>
    ask(`/svr/login?login_type=1&random_code=${code}`, { 'x-forwarded-for': `9.9.9.${code}, ${address}` });

  test('each address can create a hundred guests at once, and existing guests can always log in', async () => {
    await server.close();
    await start(false, true);
    const made = await Promise.all([...Array(110)].map((_, code) => guest(code, '1.1.1.1')));
    expect(made.filter(({ ret }) => ret === 0).length).toBeLessThan(110);
    expect([await guest(0, '1.1.1.1'), await guest(200, '2.2.2.2')]).toMatchObject([{ ret: 0 }, { ret: 0 }]);
    const long = await Promise.all(
      [...Array(110)].map((_, code) => guest(300 + code, `2a01:b:c:d::${code}`)),
    );
    expect(long.filter(({ ret }) => ret === 0).length).toBeLessThan(110);
  });

  test('nothing is sold for money, because payments cannot be checked', async () => {
    await server.close();
    await start(false, true);
    const { line, uid } = await enter('payer');
    const id = ZbNetCommond.CS_MSG_GAME_PAY_GET_ORDER;
    line.send(id, encodeMessage('PBCsGamePayGetOrderReqMsg', { product_id: 21 }));
    const answer = decodeMessage('PBCsGamePayGetOrderResMsg', (await line.next(id)).body);
    expect(answer?.ret?.err_code).toBe(emResponseCode.CODE_PAYMENT_CLOSED);
    const account = server.game.accounts.find(uid) as Account;
    account.orders.A1 = { product_id: 21, paid: false, time: 0 };
    expect((await get(`/pay/wechat_midas_nocheck?Uid=${uid}&OrderId=A1`)).ret).not.toBe(0);
  });

  test('other subdomains cannot write the cookie with the guests of a device', async () => {
    await server.close();
    await start(false, true);
    const cookie = 'loginHistory=Eve-guest6; __Host-loginHistory=Ann-guest1';
    const reply = await fetch(`http://localhost:${port}/svr/login?login_type=1&random_code=guest2`, {
      headers: { 'x-forwarded-proto': 'https', cookie },
    });
    const kept = /^__Host-loginHistory=Ann-guest1%7C[^;]*-guest2; Path=\/;.*; Secure$/;
    expect(reply.headers.get('set-cookie')).toMatch(kept);
  });

  test.each([
    [true, 'wss://game.example/gate', 'https://game.example', 404],
    [false, 'ws://localhost', 'http://localhost', 200],
  ])('the headers of a proxy only count with the option "proxy": %s', async (proxy, gate, page, status) => {
    await server.close();
    await start(true, proxy);
    const headers = {
      'x-forwarded-for': '127.0.0.1, 1.1.1.1',
      'x-forwarded-host': 'game.example',
      'x-forwarded-proto': 'https',
    };
    expect(await ask('/svr/login?login_type=1&random_code=a', headers)).toMatchObject({
      login_info: { gateAddr: expect.stringContaining(gate) },
    });
    // the policy must name the WebSocket's address, because "self" doesn't include it in older versions of Safari
    const policy = (await fetch(`http://localhost:${port}/`, { headers })).headers.get(
      'content-security-policy',
    );
    expect(policy).toContain(` ${gate.replace('/gate', '')}`);
    expect(await ask('/resource/yxly/file/zadEruve', headers)).toMatchObject({
      shareCard: expect.arrayContaining([expect.objectContaining({ URL: expect.stringContaining(page) })]),
    });
    // test commands are only accepted from this computer
    expect(await ask('/test/clock', headers, 'POST')).toMatchObject({ status });
    expect(await ask('/test/clock', { 'x-forwarded-for': '::1' }, 'POST')).toMatchObject({ status: 200 });
  });
});

describe('in the hall', () => {
  const { CS_MSG_GAME_DAILY_SIGN, CS_MSG_GAME_TAKE_DOLE, CS_MSG_GAME_DOLE_LEFT_COUNT } = ZbNetCommond;
  let guest: Awaited<ReturnType<typeof enter>>;
  const user = async () => ((await command('account', {})) as unknown as Account).user;
  const passDays = (days: number) => command('clock', { seconds: days * 86_400 });

  beforeEach(async () => {
    guest = await enter('guest');
  });

  test('players can sign in once a day, and the rewards repeat after seven days', async () => {
    const paid = [];
    for (let day = 0; day < 8; day++) {
      await passDays(day);
      for (const _press of [1, 2]) guest.line.send(CS_MSG_GAME_DAILY_SIGN);
      const answers = [
        await guest.line.next(CS_MSG_GAME_DAILY_SIGN),
        await guest.line.next(CS_MSG_GAME_DAILY_SIGN),
      ].map(({ body }) => decodeMessage('PBCsGameDailySignResMsg', body));
      expect(answers.map((answer) => answer?.ret?.err_code ?? 0)).toEqual([0, 130]);
      paid.push(answers.flatMap((answer) => answer?.items.map(({ item_count }) => item_count)));
    }
    const week = tables.dailySignData?.sign_reward.map(({ rewards }) =>
      rewards.map((item) => item.item_count),
    );
    expect(paid).toEqual([...(week ?? []), week?.[0]]);
    expect(await user()).toMatchObject({ daily_sign_day: 1 });
  });

  test('the time is sent before the response to a sign-in, because the client may be a second behind', async () => {
    const { CS_MSG_GAME_TASK_COMPLETE } = ZbNetCommond;
    guest.line.frames.length = 0;
    guest.line.send(CS_MSG_GAME_DAILY_SIGN);
    await vi.waitFor(() => expect(guest.line.frames).toHaveLength(2));
    expect(guest.line.frames.map(({ id }) => id)).toEqual([
      CS_MSG_GAME_TASK_COMPLETE,
      CS_MSG_GAME_DAILY_SIGN,
    ]);
    const told = decodeMessage('PBCsGameTaskCompleteMsg', guest.line.frames[0].body);
    expect(Math.abs(Number(told?.update_time) - Date.now() / 1000)).toBeLessThan(5);
  });

  test('players with little gold get relief gold, three times a day', async () => {
    const take = async (gold: number) => {
      await command('account', { set: { user: { gold } } });
      guest.line.send(CS_MSG_GAME_TAKE_DOLE);
      const answer = decodeMessage(
        'PbCsGameTakeDoleResMsg',
        (await guest.line.next(CS_MSG_GAME_TAKE_DOLE)).body,
      );
      return answer?.ret?.err_code || [answer?.item_id, answer?.item_count, answer?.left_count];
    };
    expect([await take(1000), await take(999), await take(0), await take(5)]).toEqual([
      130,
      [5, 5000, 2],
      [5, 5000, 1],
      [5, 5000, 0],
    ]);
    expect([await take(5), await take(5000)]).toEqual([131, 130]);
    await passDays(1);
    guest.line.send(CS_MSG_GAME_DOLE_LEFT_COUNT);
    const { body } = await guest.line.next(CS_MSG_GAME_DOLE_LEFT_COUNT);
    expect(decodeMessage('PbCsGameDoleLeftCountResMsg', body)?.left_count).toBe(3);
    expect(await take(5)).toEqual([5, 5000, 2]);
  });

  test('the server saves that a player has entered the hall, and which guides were seen', async () => {
    expect((await user()).b_first_login).toBe(true);
    guest.line.send(ZbNetCommond.CS_MSG_GAME_NOTICE_ENTER_MAIN_SCENE);
    const upload = (guide_data: string) =>
      guest.line.send(
        ZbNetCommond.CS_MSG_GAME_UPLOAD_GUIDE_DATA,
        encodeMessage('PBCsGameUploadGuideDataReqMsg', { guide_data }),
      );
    upload('|2|3');
    upload('<b>');
    guest.line.send(heartbeat);
    await guest.line.next(heartbeat);
    expect(await user()).toMatchObject({ b_first_login: false, guide_data: '|2|3' });
  });
});
