/*
 * Checks which native calls reach the phone on Android, on iOS and in a web page, and what the
 * bridge returns for the phone's answers. One mock takes the place of the phone's `call` function
 * and records the class, method, descriptor and values of each call.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { setHost } from '../engine/index.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { TsBridgeLogic } from './TsBridgeLogic.ts';

const call = vi.fn((..._values: unknown[]): string | undefined => undefined);
vi.stubGlobal('phoneShell', { call });
const untouched = { ...KyAppDefine };

afterEach(() => {
  setHost();
  Object.assign(KyAppDefine, untouched);
  call.mockReset();
});

const order = { PrepayId: 'p', Sign: 's', Timestamp: '1', Noncestr: 'n', Package: 'k' };
const text = 'Ljava/lang/String;';

it('calls only methods that the phone has', () => {
  const callAll = () => {
    TsBridgeLogic.wxLogin();
    TsBridgeLogic.wxPayReq(order);
    TsBridgeLogic.queryPurchases();
    TsBridgeLogic.openCustomerService(12345);
    // Hands over the recorded calls and empties the list, so the next `callAll` reports only its
    // own.
    return call.mock.calls.splice(0);
  };
  KyAppDefine.activityPath = 'our/game/';
  KyAppDefine.serviceChat = { token: 't', host: 'h', secretKey: 'k', appId: 'a' };
  setHost({ kind: 'app', system: 'android' });
  const activity = 'our/game/AppActivity';
  // The descriptor has one text type for each value. The `null` of `queryPurchases` counts as a
  // value too, so its descriptor isn't empty.
  expect(callAll()).toEqual([
    [activity, 'wxLoginRequestCode', '()V', []],
    [activity, 'wxPayReq', `(${text.repeat(5)})V`, ['p', 's', '1', 'n', 'k']],
    [activity, 'queryPurchases', `(${text})V`, [null]],
    [
      activity,
      'openCustomerService',
      `(${text.repeat(7)})V`,
      ['12345', '云霄猎影', 'yxly', 't', 'h', 'k', 'a'],
    ],
  ]);
  setHost({ kind: 'app', system: 'ios' });
  expect(callAll()).toEqual([
    ['AppController', 'wxLoginRequestCode', '', []],
    ['AppController', 'wxPayReq', '', []],
  ]);
  // a web page can't call the phone's functions, even on an Android phone
  setHost({ system: 'android' });
  expect(callAll()).toEqual([]);
});

it('returns the texts of the phone, and the time if there is no device id', () => {
  const texts = () => [
    TsBridgeLogic.getIMEI(),
    TsBridgeLogic.getWXLoginCode(),
    TsBridgeLogic.getHWPlayerInfo(),
  ];
  const now = () => 5;
  call.mockImplementation((_class, method) => `${method}!`);
  setHost({ kind: 'app', system: 'android', now });
  expect(texts()).toEqual(['getIMEI!', 'getWxCode!', 'getHWPlayerInfo!']);
  setHost({ kind: 'app', system: 'ios', now });
  expect(texts()).toEqual(['getIMEI!', 'getWxCode!', '']);
  // An empty answer counts as no device id, so `getIMEI` goes on to the clock, which is fixed at 5
  // here.
  call.mockImplementation(() => '');
  expect(texts()).toEqual(['5', '', '']);
});
