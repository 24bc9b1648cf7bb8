import type { Draft } from './schema/codec.ts';
import type { PBLoginHead, UserId } from './schema/World.ts';

/** The response to a successful HTTP login. */
export interface LoginReply {
  ret: number;
  login_info: {
    account: string;
    nick: string;
    accountType: number;
    /** Complete address of the game server's WebSocket. */
    gateAddr: string;
    uid: UserId;
    token: string;
    tp_data?: string;
  };
}

/** Data for the login. The functions `get...RequestData` return URL-encoded queries. */
export interface LoginState {
  uid: UserId;
  token: string;
  account: string;
  nick: string;
  login_Type: number;
  device: number;
  login_head: Draft<PBLoginHead> | null;
  pkg_platform: string;
  tp_data: string;
  /** The login code from WeChat. In the Huawei app, this holds the player's data instead. */
  wxCode: string;
  getPkgVersion(): string;
  getGuestRequestData(): string;
  getWxRequestData(): string;
  getReportRequestData(): string;
  analyticLoginData(reply: LoginReply): void;
  /** The stored payments that are not confirmed yet; see `PendingOrders`. */
  getWXPayLocal(): string | null;
  setWXPayLocal(stored: string | null): void;
}

/** A payment order as the host of the mini-game expects it. */
export interface MidasPayment {
  mode: 'game';
  env: 0;
  offerId: string;
  currencyType: 'CNY';
  platform: 'android';
  buyQuantity: number;
  zoneId: '1';
}

/** Functions of `src/platform/` that the network code calls. `KyGameApp` passes them to `registerPlatform`. */
export interface NetworkPlatform {
  tGameData: LoginState;
  /** Logs in at the host (for example WeChat), then calls `StartLogin`. */
  Login(): void;
  /** Called after a successful HTTP login. From then on, late responses to `Login` are ignored. */
  EndLogins(): void;
  StartLogin(): void;
  SetLoginResponded(able: boolean): void;
  /** Rejects if the payment fails or is cancelled. */
  pay(payment: MidasPayment): Promise<unknown>;
  // only for Huawei's version of the phone app
  huaweiLogin(): void;
  /** Returns the player's data from Huawei, or an empty text if the player hasn't signed in there. */
  getHWPlayerInfo(): string;
  changeHwOrderStatus(token: string): void;
  queryPurchases(): void;
}

export let platform: NetworkPlatform;

export function registerPlatform(calls: NetworkPlatform) {
  platform = calls;
}
