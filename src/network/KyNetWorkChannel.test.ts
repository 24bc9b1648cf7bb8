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

it('logs in, and sends the user id in the header from the first frame on', () => {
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

describe('without a response to the HTTP login', () => {
  beforeEach(() => {
    bench.network.StartConnectAgent();
    bench.step(30);
  });

  it('sends five requests, one every 2 s, and shows a message box with the fifth', () => {
    expect(times()).toEqual([0, 2, 4, 6, 8]);
    expect(bench.boxes).toEqual([WEAK_SIGNAL]);
  });

  it('continues when the player taps the button of the message box', () => {
    bench.confirm();
    bench.step(7);
    expect(times().slice(5)).toEqual([31, 33, 35]);
    expect(bench.boxes).toHaveLength(1);
    bench.step(2);
    expect(bench.boxes).toHaveLength(2);
  });

  it('continues when another message box replaces it, with three requests before the next box', () => {
    bench.events.SendEvent(KyEventType.EVENT_UI_SHOW_VIEW, 13, '');
    bench.step(7);
    expect(times()).toHaveLength(8);
    expect(bench.boxes).toHaveLength(1);
  });
});

describe('in the mini-game, where each repetition starts with a login at the host', () => {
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

  it('shows the message box with the fifth attempt too, and logs in again when the player taps its button', () => {
    expect(bench.boxes).toEqual([WEAK_SIGNAL]);
    bench.confirm();
    expect(bench.platform.Login).toHaveBeenCalledTimes(1);
  });

  it('does not log in again after the tap if a response has arrived, because that would close the connection', () => {
    bench.answerLogin();
    bench.confirm();
    expect(bench.platform.Login).not.toHaveBeenCalled();
  });
});

describe('connecting to the game server', () => {
  const failure = () => [bench.sockets.length, state(), bench.heard.includes(FAILED)];

  beforeEach(() => bench.network.StartConnectAgent());

  it('fails after two refused attempts, without a pause', () => {
    bench.answerLogin();
    bench.step(1);
    bench.socket.fail();
    bench.step(1);
    bench.socket.fail();
    bench.step(1);
    expect(failure()).toEqual([2, KyNetStateDefine.NETSTATE_FAILEDCONNECTED, true]);
    expect(bench.heard).toContain('EVENT_UI_SERVICE_NET_TRYCONNECT_FAIL');
  });

  it('fails after two attempts of 40 s without a response, and ignores late errors of the first one', () => {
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

  it('fails at once without an address', () => {
    bench.answerLogin(7, '');
    bench.step(1);
    expect(failure()).toEqual([0, KyNetStateDefine.NETSTATE_FAILEDCONNECTED, true]);
  });
});

it('repeats the login once if the server does not respond', () => {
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

it("shows the server's reason if the login is refused, and tries once more", () => {
  bench.connect();
  bench.socket.push(100002, 'PbCsPlayerLoginResMsg', { ret: { err_code: 100, err_msg: '请 <重新> 登录' } });
  expect(bench.boxes).toEqual(['请 &lt;重新&gt; 登录']);
  expect(bench.heard).toContain('EVENT_UI_DATA_LOGIN_FAIL 请 <重新> 登录');
  bench.step(5);
  expect(bench.requests).toHaveLength(2);
});

it('keeps the connection when a late response to an earlier HTTP login arrives', () => {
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
