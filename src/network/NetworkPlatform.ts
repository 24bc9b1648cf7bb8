import type { Draft } from './schema/codec.ts';
import type { PBLoginHead, UserId } from './schema/World.ts';

/** The good answer to an HTTP login. */
export interface LoginReply {
  ret: number;
  login_info: {
    account: string;
    nick: string;
    accountType: number;
    /** Complete address of the WebSocket. */
    gateAddr: string;
    uid: UserId;
    token: string;
    tp_data?: string;
  };
}

/** Who logs in, and from where. The query texts are ready to be joined into an address. */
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
  /** The code of the host's own login. */
  wxCode: string;
  getPkgVersion(): string;
  getGuestRequestData(): string;
  getWxRequestData(): string;
  getReportRequestData(): string;
  analyticLoginData(reply: LoginReply): void;
  /** What is stored of unconfirmed payments; see PendingOrders. */
  getWXPayLocal(): string | null;
  setWXPayLocal(stored: string | null): void;
}

/** Order of a payment inside the mini-game, in the words of its host. */
export interface MidasPayment {
  mode: 'game';
  env: 0;
  offerId: string;
  currencyType: 'CNY';
  platform: 'android';
  buyQuantity: number;
  zoneId: '1';
}

/** What the network asks of the platform, which lies above it and registers itself here before the first login. */
export interface NetworkPlatform {
  tGameData: LoginState;
  /** Logs in at the host first; ends in `StartLogin`. */
  Login(): void;
  /** The server has let the player in: what the host still says of logins counts no more. */
  EndLogins(): void;
  StartLogin(): void;
  SetLoginResponded(able: boolean): void;
  /** Rejects when the payment failed or was cancelled. */
  pay(payment: MidasPayment): Promise<unknown>;
  // the phone app's shop
  huaweiLogin(): void;
  /** Empty until the player has signed in there. */
  getHWPlayerInfo(): string;
  changeHwOrderStatus(token: string): void;
  queryPurchases(): void;
}

export let platform: NetworkPlatform;

export function registerPlatform(calls: NetworkPlatform) {
  platform = calls;
}
