import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { setHost } from '../engine/index.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { KyNetStateDefine } from './states/KyNetStateDefine.ts';
import { openBench } from './testBench.ts';

const log = vi.spyOn(console, 'log').mockImplementation(() => {});
const errors = vi.spyOn(console, 'error').mockImplementation(() => {});

const FAILED = 'EVENT_UI_DATA_LOGIN_FAIL 网络不给力,请稍后重试!!';
const WEAK_SIGNAL = '通讯信号中断，请检查网络连接！';

let bench: ReturnType<typeof openBench>;
const state = () => bench.network.GetChannel().networkChannelStateMachine?.CurrentState()?.Name();
const logins = () => bench.sockets.flatMap((socket) => socket.sent);
const times = () => bench.requests.map(({ at }) => Math.round(at));

beforeEach(() => {
  bench = openBench();
});

it('logs in, and names the player in the header from the first frame on', () => {
  bench.network.StartConnectAgent();
  bench.answerLogin('9007199254740993', 'ws://gate/first');
  bench.step(1 / 16);
  expect(bench.socket.address).toBe('ws://gate/first');
  bench.socket.open();
  bench.step(1 / 16);
  expect(logins()).toHaveLength(0);
  bench.step(1 / 16);
  expect(Buffer.from(logins()[0].subarray(0, 16)).toString('hex')).toBe('000186a2000000010020000000000001');

  bench.socket.push(100002, 'PbCsPlayerLoginResMsg', {});
  expect(state()).toBe(KyNetStateDefine.NETSTATE_LOGINSUCCESS);
  expect(bench.heard).toContain('EVENT_UI_DATA_LOGIN_SUCCESS 0');
  bench.step(100);
  expect(bench.sockets).toHaveLength(1);
  for (const line of [...log.mock.calls, ...errors.mock.calls]) expect(line.join()).not.toContain('secret');
});

describe('a silent HTTP server', () => {
  beforeEach(() => {
    bench.network.StartConnectAgent();
    bench.step(30);
  });

  it('is asked every 2 s; with the fifth request the player is told, and nothing follows', () => {
    expect(times()).toEqual([0, 2, 4, 6, 8]);
    expect(bench.boxes).toEqual([WEAK_SIGNAL]);
  });

  it('is asked again when the box was confirmed', () => {
    bench.confirm();
    bench.step(7);
    expect(times().slice(5)).toEqual([31, 33, 35]);
    expect(bench.boxes).toHaveLength(1);
    bench.step(2);
    expect(bench.boxes).toHaveLength(2);
  });

  it('is asked again when another box has taken the place, three times before the next word', () => {
    bench.events.SendEvent(KyEventType.EVENT_UI_SHOW_VIEW, 13, '');
    bench.step(7);
    expect(times()).toHaveLength(8);
    expect(bench.boxes).toHaveLength(1);
  });
});

describe('in the mini-game, whose repeats go by the host', () => {
  beforeEach(() => {
    setHost({ kind: 'wechat' });
    const { calls } = vi.mocked(bench.platform.Login).mock;
    bench.network.StartConnectAgent();
    for (let second = 0; second < 12; second++) {
      bench.step(1);
      if (calls.splice(0).length > 0) bench.network.StartConnectAgent();
    }
  });
  afterEach(() => setHost());

  it('tells the player after as many of them, and logs in anew when he has confirmed', () => {
    expect(bench.boxes).toEqual([WEAK_SIGNAL]);
    bench.confirm();
    expect(bench.platform.Login).toHaveBeenCalledTimes(1);
  });

  it('only closes the box once an answer has come after all: a new login would cut the connection', () => {
    bench.answerLogin();
    bench.confirm();
    expect(bench.platform.Login).not.toHaveBeenCalled();
  });
});

describe('a gate', () => {
  const failure = () => [bench.sockets.length, state(), bench.heard.includes(FAILED)];

  beforeEach(() => bench.network.StartConnectAgent());

  it('that refuses gets two attempts, without waiting', () => {
    bench.answerLogin();
    bench.step(1);
    bench.socket.fail();
    bench.step(1);
    bench.socket.fail();
    bench.step(1);
    expect(failure()).toEqual([2, KyNetStateDefine.NETSTATE_FAILEDCONNECTED, true]);
    expect(bench.heard).toContain('EVENT_UI_SERVICE_NET_TRYCONNECT_FAIL');
  });

  it('that is silent gets 40 s for each attempt, and the first one can no longer disturb the second', () => {
    bench.answerLogin();
    bench.step(39);
    expect(bench.sockets).toHaveLength(1);
    bench.step(2);
    bench.sockets[0].fail();
    bench.step(38);
    expect(failure()).toEqual([2, KyNetStateDefine.NETSTATE_TRYTOCONNECT, false]);
    bench.step(2);
    expect(failure()).toEqual([2, KyNetStateDefine.NETSTATE_FAILEDCONNECTED, true]);
  });

  it('without address fails at once', () => {
    bench.answerLogin(7, '');
    bench.step(1);
    expect(failure()).toEqual([0, KyNetStateDefine.NETSTATE_FAILEDCONNECTED, true]);
  });
});

it('logs in a second time when the answer does not come, and not a third time', () => {
  bench.connect();
  expect(logins()).toHaveLength(1);
  bench.step(5);
  expect(bench.requests).toHaveLength(2);
  bench.answerLogin();
  bench.step(1 / 16);
  bench.socket.open();
  bench.step(1 / 8);
  expect([bench.sockets.length, logins().length]).toEqual([2, 2]);
  bench.step(4);
  expect(bench.heard).not.toContain(FAILED);
  bench.step(1);
  expect(bench.heard).toContain(FAILED);
  bench.step(60);
  expect([bench.requests.length, bench.sockets.length, logins().length]).toEqual([2, 2, 2]);
});

it('tells a refusal in the words of the server, and tries once more by itself', () => {
  bench.connect();
  bench.socket.push(100002, 'PbCsPlayerLoginResMsg', { ret: { err_code: 100, err_msg: '请 <重新> 登录' } });
  expect(bench.boxes).toEqual(['请 &lt;重新&gt; 登录']);
  expect(bench.heard).toContain('EVENT_UI_DATA_LOGIN_FAIL 请 <重新> 登录');
  bench.step(5);
  expect(bench.requests).toHaveLength(2);
});

it('keeps a good connection when an earlier HTTP login is answered late', () => {
  bench.network.StartConnectAgent();
  bench.step(3);
  const [late] = bench.requests;
  bench.answerLogin();
  bench.step(1 / 16);
  bench.socket.open();
  bench.step(1 / 8);
  bench.socket.push(100002, 'PbCsPlayerLoginResMsg', {});
  late.answer(200, { ret: 0, login_info: { uid: 7, token: 'other', gateAddr: 'ws://other' } });
  bench.step(60);
  expect([state(), bench.sockets.length]).toEqual([KyNetStateDefine.NETSTATE_LOGINSUCCESS, 1]);
});
