import { host, phoneShell } from '../engine/index.ts';
import { KyTimeUtil } from '../framework/clock/KyTimeUtil.ts';
import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';

/** A payment order that the server has created for WeChat. */
export interface WechatOrder {
  PrepayId: string;
  Sign: string;
  Timestamp: string;
  Noncestr: string;
  Package: string;
}

const TEXT = 'Ljava/lang/String;';
const NOTHING = 'V';

function android(method: string, values: readonly (string | null)[] = [], result = NOTHING): string {
  if (host.kind !== 'app' || host.system !== 'android') return '';
  const descriptor = `(${TEXT.repeat(values.length)})${result}`;
  return phoneShell()?.call(`${KyAppDefine.activityPath}AppActivity`, method, descriptor, values) ?? '';
}

function ios(method: string): string {
  if (host.kind !== 'app' || host.system !== 'ios') return '';
  return phoneShell()?.call('AppController', method, '', []) ?? '';
}

/** Calls native functions of the phone app. On other hosts, these calls do nothing and return empty texts. */
export const TsBridgeLogic = {
  /** Returns the device's id, or the time if there is none. No code calls this yet. */
  getIMEI: () => android('getIMEI', [], TEXT) || ios('getIMEI') || String(KyTimeUtil.GetLocalMilliseconds()),

  copyData(text: string) {
    android('copyData', [text]);
  },

  openCustomerService(userId: number | string) {
    const { token, host: server, secretKey, appId } = KyAppDefine.serviceChat;
    android('openCustomerService', [String(userId), '云霄猎影', 'yxly', token, server, secretKey, appId]);
  },

  // sign-in: after starting it, call `getWXLoginCode` or `getHWPlayerInfo` in each frame until it returns a text

  wxLogin() {
    android('wxLoginRequestCode');
    ios('wxLoginRequestCode');
  },

  getWXLoginCode: () => android('getWxCode', [], TEXT) || ios('getWxCode'),

  huaweiLogin() {
    android('signInHw');
  },

  /** Returns the player's data after the sign-in, or "wcn" if the player is a minor. */
  getHWPlayerInfo: () => android('getHWPlayerInfo', [], TEXT),

  // payments

  wxPayReq({ PrepayId, Sign, Timestamp, Noncestr, Package }: WechatOrder) {
    android('wxPayReq', [PrepayId, Sign, Timestamp, Noncestr, Package]);
    // the iOS app gets the order by itself, so it needs no values
    ios('wxPayReq');
  },

  aliPayReq(orderInfo: string) {
    android('aliPayReq', [orderInfo]);
  },

  hwPayReq(productId: string, orderAndUser: string) {
    android('hwReqPay', [productId, orderAndUser]);
  },

  queryPurchases() {
    android('queryPurchases', [null]);
  },

  changeHwOrderStatus(purchaseToken: string) {
    android('changeOrderStatus', [purchaseToken]);
  },

  /**
   * Called by the phone after each payment. After `queryPurchases`, the phone calls it again for each payment that
   * isn't confirmed yet.
   */
  onHwPayBack(orderInfo: string) {
    const sender = Ky.KyGameWorld.GetNetWorkComponent().GetNetSender();
    sender.HwOrderInfo = orderInfo;
    sender.sendGamePayReq();
  },
};

// global, because the phone app calls `TsBridgeLogic.onHwPayBack`
Object.assign(globalThis, { TsBridgeLogic });
