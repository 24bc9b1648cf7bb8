/*
 * Forwards calls from the network code to the login, payment and Huawei code, and finds each
 * target only when a member is used.
 */
import { Ky } from '../framework/Ky.ts';
import { wechat } from '../framework/wechat.ts';
import type { NetworkPlatform } from '../network/NetworkPlatform.ts';
import { KyPlatformUtils } from './KyPlatformUtils.ts';
import { TGameData } from './TGameData.ts';
import { TsBridgeLogic } from './TsBridgeLogic.ts';

/**
 * Runs at each call, so the game world needn't exist when this module loads.
 */
const loginManager = () => Ky.KyGameWorld.GetGameComponent().GetLoginManager();

/** The functions of this folder that the network code calls. `KyGameApp` passes them to `registerPlatform`. */
export const networkCalls: NetworkPlatform = {
  get tGameData() {
    return TGameData.getInstance();
  },
  Login: () => KyPlatformUtils.Login(),
  EndLogins: () => KyPlatformUtils.EndLogins(),
  StartLogin: () => loginManager().StartLogin(),
  SetLoginResponded: (able) => loginManager().SetLoginResponded(able),
  // `success` and `fail` follow the spread, so `payment` can't override them; the promise settles
  // only through these two callbacks.
  pay: (payment) =>
    new Promise((success, fail) => wechat().requestMidasPayment({ ...payment, success, fail })),
  huaweiLogin: () => TsBridgeLogic.huaweiLogin(),
  getHWPlayerInfo: () => TsBridgeLogic.getHWPlayerInfo(),
  changeHwOrderStatus: (token) => TsBridgeLogic.changeHwOrderStatus(token),
  queryPurchases: () => TsBridgeLogic.queryPurchases(),
};
