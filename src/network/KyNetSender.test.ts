import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { setHost } from '../engine/index.ts';
import { KyTimeUtil } from '../framework/clock/KyTimeUtil.ts';
import { Ky } from '../framework/Ky.ts';
import { EnumGameSys, KyAppDefine } from '../framework/KyAppDefine.ts';
import { PendingOrders } from './PendingOrders.ts';
import { decodeMessage } from './schema/codec.ts';
import { openBench } from './testBench.ts';

const untouched = { ...KyAppDefine };
let bench: ReturnType<typeof openBench>;
let sender: ReturnType<typeof bench.network.GetNetSender>;

const asked = () => bench.requests.map(({ address }) => address);
const last = () => bench.requests[bench.requests.length - 1];

beforeEach(() => {
  bench = openBench();
  sender = bench.network.GetNetSender();
  Object.assign(KyAppDefine, {
    gameInfohttpSvr: '/qa/',
    switchParameterJsonUrl: '/switch',
    appMainVersionJsonUrl: '/version',
    registrationPageUrl: 'https://page/',
  });
});

afterEach(() => {
  setHost();
  Object.assign(KyAppDefine, untouched);
});

describe('the start-up requests', () => {
  const paths = () => asked().map((address) => address.split('?')[0]);
  const switches = { switchParameter: { double: {} } };

  it('follow each other, and set the clock before they send the announcements as an event', () => {
    setHost({ now: () => 5000 });
    let now = 0;
    const listen = () => {
      now = KyTimeUtil.GetServerDateSeconds();
    };
    bench.events.AddListener(listen, 3102, 'test', bench);
    sender.reqSwitchParameterJson();
    last().answer(200, switches);
    last().answer(200, { app_version_main: '1' });
    last().answer(200, { ret: 1, cur_time: 9 });
    expect(bench.heard).toEqual([]);
    last().answer(200, { ret: 0, cur_time: 1005, announcements: null, white_user: true });
    expect(asked()).toEqual(['/switch?5000', '/version?5000', '/qa/api/announcement?pkg_platform=60001']);
    expect(bench.heard).toEqual(['EVENT_WEB_NOTICE  true']);
    expect(now).toBe(1005);
  });

  it('are repeated once after a failure, then once for each tap in the message box', () => {
    sender.reqSwitchParameterJson();
    last().answer(0);
    expect([paths().length, bench.boxes.length]).toEqual([2, 0]);
    last().answer(500);
    expect([paths().length, bench.boxes]).toEqual([2, ['您当前网络不稳定']]);
    bench.confirm();
    last().answer(0);
    expect([paths().length, bench.boxes.length]).toEqual([3, 2]);
    bench.confirm();
    last().answer(200, switches);
    last().answer(0);
    expect(paths()).toEqual(['/switch', '/switch', '/switch', '/switch', '/version', '/version']);
    expect(bench.boxes).toHaveLength(2);
  });

  it('are not repeated after a failure if the announcements have arrived meanwhile', () => {
    sender.reqSwitchParameterJson();
    sender.reqSwitchParameterJson();
    const [, second] = bench.requests;
    bench.requests[0].answer(200, switches);
    last().answer(200, {});
    last().answer(200, { ret: 0, cur_time: 5 });
    second.answer(0);
    expect(asked()).toHaveLength(4);
  });

  it('stop if a file has no valid content', () => {
    for (const text of ['<html>', 'null', '{}']) {
      sender.reqSwitchParameterJson();
      last().answer(200, text);
    }
    expect(paths()).toEqual(['/switch', '/switch', '/switch']);
  });
});

it.each(['{"ret":1}', '{"ret":0}', 'null', '<html>'])('ignores the login response %s', (text) => {
  sender.GetHttpLoginInfo();
  last().answer(200, text);
  last().answer(0);
  expect(bench.heard).toEqual(['EVENT_NET_GET_LOGININFO_FAILED']);
});

it('ignores the login response for a guest if the player has chosen another one meanwhile', () => {
  sender.GetHttpLoginInfo();
  bench.platform.tGameData.getGuestRequestData = () => 'random_code=other';
  sender.GetHttpLoginInfo();
  const [first, second] = bench.requests;
  first.answer(200, { ret: 0, login_info: { uid: 7 } });
  expect([bench.platform.tGameData.uid, bench.heard]).toEqual([0, []]);
  second.answer(200, { ret: 0, login_info: { uid: 8 } });
  expect(bench.platform.tGameData.uid).toBe(8);
});

it('sends the address of the registration page with a login by code', () => {
  setHost({ kind: 'wechat' });
  sender.GetHttpLoginInfo();
  const regurl = encodeURIComponent('https://page/index?pkg_platform=60001');
  expect(asked()).toEqual([`/qa/svr/login?code=secret&regurl=${regurl}`]);
});

it('sends the inviter with one login request only', () => {
  bench.connect();
  Ky.nReceiveInviteIDInfo = '9007199254740993';
  sender.SendLoginReq();
  sender.SendLoginReq();
  const requests = bench.socket.sent.map((frame) =>
    decodeMessage('PbCsPlayerLoginReqMsg', frame.subarray(16)),
  );
  expect(requests.map((request) => request?.invite_uid)).toEqual([0, '9007199254740993', 0]);
  expect(requests[0]).toMatchObject({ device: 5, sex: 1, fresh_token: '', login_head: null, uid: 7 });
});

describe('a payment', () => {
  beforeEach(() => {
    setHost({ kind: 'wechat' });
    bench.platform.tGameData.uid = 7;
  });

  it('is stored until the server has confirmed it', async () => {
    await sender.reqWxPay(7, 10, 'a&b');
    await sender.reqWxPay(7, 10, 'second');
    expect(asked()).toEqual([
      '/qa//pay/wechat_midas?Uid=7&OrderId=a%26b',
      '/qa//pay/wechat_midas?Uid=7&OrderId=second',
    ]);
    expect(bench.platform.tGameData.getWXPayLocal()).toBe('["a&b","second"]');
    bench.requests[0].answer(200, { ret: 3 });
    bench.requests[1].answer(200, 'thanks');
    expect(bench.platform.tGameData.getWXPayLocal()).toBe('a&b');

    sender.repeatSendGamePayReq();
    expect(asked().slice(2)).toEqual(['/qa//pay/wechat_midas?Uid=7&OrderId=a%26b']);
    last().answer(0);
    last().answer(200, '<html>Please log in to our network</html>');
    expect(PendingOrders.all()).toEqual(['a&b']);
    last().answer(200, { ret: 0 });
    expect(PendingOrders.all()).toEqual([]);
    sender.repeatSendGamePayReq();
    expect(bench.requests).toHaveLength(3);
  });

  it('is not stored if the player cancels it', async () => {
    bench.platform.pay = () => Promise.reject('cancelled');
    await sender.reqWxPay(7, 10, 'first');
    expect([bench.requests.length, PendingOrders.all()]).toEqual([0, []]);
  });

  it("is confirmed with the phone's own query in the Huawei app", () => {
    setHost({ kind: 'app' });
    KyAppDefine.GameSys = EnumGameSys.Native;
    sender.repeatSendGamePayReq();
    expect(bench.platform.queryPurchases).toHaveBeenCalledOnce();
    sender.HwOrderInfo = 'data={"a":1}&sign=x%2By';
    sender.sendGamePayReq();
    expect(asked()).toEqual(['/qa//pay/huawei?data={"a":1}&sign=x%2By']);
    last().answer(200);
    expect(bench.platform.changeHwOrderStatus).toHaveBeenCalledWith('test');
  });
});
