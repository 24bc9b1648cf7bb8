import type { MidasPayment } from '../network/NetworkPlatform.ts';

/** How the player came to the mini-game. */
export interface LaunchInformation {
  query?: { pkg_platform?: string; weixinadinfo?: string; uid?: string };
  referrerInfo?: { extraData?: { pkg_platform?: string; uid?: string } };
}

/** What the player allows the mini-game to know of him. */
export interface WechatPlayer {
  rawData: string;
  signature: string;
  userInfo: { gender: number; avatarUrl: string };
}

interface WechatHost {
  getLaunchOptionsSync(): LaunchInformation;
  /** Of the host's own button at the upper edge. */
  getMenuButtonBoundingClientRect(): { top: number };
  requestMidasPayment(
    payment: MidasPayment & { success(result: unknown): void; fail(reason: unknown): void },
  ): void;
  /** Missing on old versions. */
  openCustomerServiceConversation?(options: object): void;
  showModal(dialog: { title: string; content: string; complete(): void }): void;
  exitMiniProgram(): void;
}

/** The host of the mini-game; only there. */
export const wechat = () => (globalThis as unknown as { wx: WechatHost }).wx;
