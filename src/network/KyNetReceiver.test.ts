import { beforeEach, describe, expect, it, vi } from 'vitest';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { GameType, KyAppDefine } from '../framework/KyAppDefine.ts';
import { openBench } from './testBench.ts';

const errors = vi.spyOn(console, 'error').mockImplementation(() => {});

let bench: ReturnType<typeof openBench>;
/** Messages that the game has received: first the id, then the user id if there is one. */
let got: (number | string)[];

const game = {
  OnNetMessage(command: number, _body: Uint8Array, userID?: unknown) {
    got.push(userID === undefined ? command : `${command} of ${userID}`);
    if (command === 110012) throw new Error('a fault in the game');
  },
};

function enterGame() {
  const receiver = bench.network.GetNetReceiver();
  KyAppDefine.SetGameType(GameType.enumGameTypeFishingOnline);
  receiver.SetFishNetReciver(game);
  receiver.GetMsgQueue().Unlock();
}

const push = (...commands: number[]) => {
  for (const command of commands) bench.socket.push(command);
};

beforeEach(() => {
  bench = openBench();
  got = [];
  bench.connect();
  errors.mockClear();
});

describe('between login request and response', () => {
  beforeEach(() => {
    bench.events.AddListener(enterGame, KyEventType.EVENT_UI_DATA_LOGIN_SUCCESS, 'game', game);
  });

  it('keeps messages, and passes them on once, in their order, before the login response', () => {
    push(110007, 110012, 1, 110068, 110091);
    expect(bench.heard).toContain('EVENT_UI_DATA_KEEP_ALIVE');
    push(100002, 110024, 1);
    expect(got).toEqual([110007, 110012, 110068, 110091, 100002, '110024 of 0', '1 of 0']);
    expect(errors).toHaveBeenCalledTimes(1);
  });

  it('keeps 10 000 messages', () => {
    const commands = Array.from({ length: 10_000 }, (_, place) => 110_100 + (place % 7));
    push(...commands, 100002);
    expect(got).toEqual([...commands, 100002]);
  });

  it('discards the kept messages if the login is refused', () => {
    push(110007);
    bench.socket.push(100002, 'PbCsPlayerLoginResMsg', { ret: { err_code: 100 } });
    expect(bench.boxes).toEqual(['100']);
    enterGame();
    expect(got).toEqual([]);
  });
});

it('drops invalid messages, and logs one error for each', () => {
  const rubbish = ['text', new ArrayBuffer(0), new ArrayBuffer(15)];
  for (const data of rubbish) bench.socket.onmessage({ data });
  const brokenLogin = new Uint8Array(19);
  brokenLogin.set([0, 1, 0x86, 0xa2]);
  brokenLogin.set([0x0a, 0x7f, 1], 16);
  bench.socket.onmessage({ data: brokenLogin.buffer });
  expect(errors).toHaveBeenCalledTimes(4);
  push(100002);
  expect(bench.heard).toContain('EVENT_UI_DATA_LOGIN_SUCCESS 0');
});

it('keeps messages again, in their order, if the game cannot handle them yet', () => {
  const queue = bench.network.GetNetReceiver().GetMsgQueue();
  push(110007, 110068);
  queue.Unlock();
  push(110004);
  expect(queue.msgCommond).toEqual([110007, 110068, 110004]);
  enterGame();
  expect(got).toEqual([110007, 110068, 110004]);
});
