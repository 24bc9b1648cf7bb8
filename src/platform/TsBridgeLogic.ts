import { host, phoneShell } from '../engine/index.ts';
import { KyTimeUtil } from '../framework/clock/KyTimeUtil.ts';
import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';

/** What the server says of a payment that WeChat is to take. */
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

/** The phone app's own code. Where there is none, nothing happens and all texts are empty. */
export const TsBridgeLogic = {
  /** The device's id; without one the time, so that two devices still differ. */
  getIMEI: () => android('getIMEI', [], TEXT) || ios('getIMEI') || String(KyTimeUtil.GetLocalMilliseconds()),

  copyData(text: string) {
    android('copyData', [text]);
  },

  openCustomerService(userId: number | string) {
    const { token, host: server, secretKey, appId } = KyAppDefine.serviceChat;
    android('openCustomerService', [String(userId), '云霄猎影', 'yxly', token, server, secretKey, appId]);
  },

  // sign-in: started here, then asked for each frame until the text is there

  wxLogin() {
    android('wxLoginRequestCode');
    ios('wxLoginRequestCode');
  },

  getWXLoginCode: () => android('getWxCode', [], TEXT) || ios('getWxCode'),

  huaweiLogin() {
    android('signInHw');
  },

  /** "wcn" for a minor. */
  getHWPlayerInfo: () => android('getHWPlayerInfo', [], TEXT),

  // payments

  wxPayReq({ PrepayId, Sign, Timestamp, Noncestr, Package }: WechatOrder) {
    android('wxPayReq', [PrepayId, Sign, Timestamp, Noncestr, Package]);
    // gets the order from its own side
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

  /** Called by the phone, after a payment and for each one that was left open. */
  onHwPayBack(orderInfo: string) {
    const sender = Ky.KyGameWorld.GetNetWorkComponent().GetNetSender();
    sender.HwOrderInfo = orderInfo;
    sender.sendGamePayReq();
  },
};

// the phone finds it by its name
Object.assign(globalThis, { TsBridgeLogic });
