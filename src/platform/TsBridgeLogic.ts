import { KyTimeUtil } from '../framework/clock/KyTimeUtil.ts';
import { Ky } from '../framework/Ky.ts';

/** What the server says of a payment that WeChat is to take. */
export interface WechatOrder {
  PrepayId: string;
  Sign: string;
  Timestamp: string;
  Noncestr: string;
  Package: string;
}

/** The phone app's own code. Where there is none, nothing happens and all texts are empty. */
export const TsBridgeLogic = {
  /** The device's id; without one the time, so that two devices still differ. */
  getIMEI: () => String(KyTimeUtil.GetLocalMilliseconds()),

  copyData(_text: string) {},
  openCustomerService(_userId: number | string) {},

  // sign-in: started here, then asked for each frame until the text is there

  wxLogin() {},
  getWXLoginCode: () => '',
  huaweiLogin() {},
  /** "wcn" for a minor. */
  getHWPlayerInfo: () => '',

  // payments

  wxPayReq(_order: WechatOrder) {},
  aliPayReq(_orderInfo: string) {},
  hwPayReq(_productId: string, _orderAndUser: string) {},
  queryPurchases() {},
  changeHwOrderStatus(_purchaseToken: string) {},

  /** Called by the phone, after a payment and for each one that was left open. */
  onHwPayBack(orderInfo: string) {
    const sender = Ky.KyGameWorld.GetNetWorkComponent().GetNetSender();
    sender.HwOrderInfo = orderInfo;
    sender.sendGamePayReq();
  },
};

// the phone finds it by its name
Object.assign(globalThis, { TsBridgeLogic });
