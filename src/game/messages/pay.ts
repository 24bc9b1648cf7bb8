import { host } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { wechat } from '../../framework/wechat.ts';
import { readReply } from '../../network/http.ts';
import { emPayType, type PBPlayerOrderInfo, type UserId } from '../../network/schema/World.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { TsBridgeLogic, type WechatOrder } from '../../platform/TsBridgeLogic.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

/** The mini-game counts payments in units of 10 fen, a tenth of a yuan. */
const FEN_A_UNIT = 10;
/** Smallest payment, in units of 10 fen. */
const LEAST_UNITS = 10;
/** Placeholder for the product's id in messages to customer service. */
const PRODUCT = '?'.repeat(14);

/** Starts the payment of an order. */
export function pay(order: PBPlayerOrderInfo, phoneOrder: string) {
  const orderId = String.fromCharCode(...order.info_id);
  const units = Math.max(order.amount / FEN_A_UNIT, LEAST_UNITS);
  const sender = Ky.KyGameWorld.GetNetWorkComponent().GetNetSender();
  const { uid } = TPlayerInfo.getInstance().getPlayerVo();
  if (KyGameUtils.IsWechatIOS()) IOSVirtualPayment(uid, units);
  else if (KyAppDefine.IsHWApk()) {
    TsBridgeLogic.hwPayReq(String(order.product_id), `${orderId}|${TGameData.getInstance().uid}`);
  } else if (host.kind === 'wechat') sender.reqWxPay(uid, units, orderId);
  else if (host.kind === 'app') payOnPhone(order.pay_type, phoneOrder);
  else sender.sendGamePayReq(orderId);
}

function payOnPhone(payType: number, phoneOrder: string) {
  if (payType !== emPayType.wechat) {
    TsBridgeLogic.aliPayReq(phoneOrder);
    return;
  }
  // Orders must not be logged, because they could be misused. `readReply` doesn't log the text, even if it is invalid.
  const wechatOrder = readReply<WechatOrder>(phoneOrder);
  if (wechatOrder) TsBridgeLogic.wxPayReq(wechatOrder as WechatOrder);
}

/** Opens a chat with customer service, which sends a link to pay. iOS doesn't allow payments in the mini-game. */
function IOSVirtualPayment(userid: UserId, price: number) {
  const text = JSON.stringify(String(price));
  const parameters = JSON.stringify(`userID=${userid}&price=${price}&productid=${PRODUCT}`);
  const log = (result: string) => () => KyGameUtils.FishLog('Net', `the payment's conversation: ${result}`);
  wechat().openCustomerServiceConversation?.({
    // customer service expects exactly these spaces
    sessionFrom: `{"receive_param":${text}, "open_param":${text}, "params":${parameters}}`,
    showMessageCard: true,
    sendMessageImg: KyAppDefine.paymentPictureUrl,
    success: log('opened'),
    fail: log('failed'),
    complete: log('over'),
  });
}
