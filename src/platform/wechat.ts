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
  userInfo: { gender: number; avatarUrl: string; nickName: string };
}

/** Lies over the game, in the host's own units. Only its touch lets the game know the player. */
export interface UserInfoButton {
  /** Who declines has no data. */
  onTap(heard: (player: Partial<WechatPlayer>) => void): void;
  hide(): void;
  destroy(): void;
}

interface WechatHost {
  getLaunchOptionsSync(): LaunchInformation;
  /** Of the host's own button at the upper edge. */
  getMenuButtonBoundingClientRect(): { top: number };
  requestMidasPayment(
    payment: MidasPayment & { success(result: unknown): void; fail(reason: unknown): void },
  ): void;
  createUserInfoButton(look: {
    type: 'image';
    image: string;
    style: { left: number; top: number; width: number; height: number };
  }): UserInfoButton;
  /** What the player allows, by names such as "scope.userInfo". */
  getSetting(question: { success(answer: { authSetting: Record<string, boolean> }): void }): void;
  /** Missing on old versions. */
  openCustomerServiceConversation?(options: object): void;
  showModal(dialog: { title: string; content: string; complete(): void }): void;
  exitMiniProgram(): void;
}

/** The host of the mini-game; only there. */
export const wechat = () => (globalThis as unknown as { wx: WechatHost }).wx;
