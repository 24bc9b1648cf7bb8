import type { MidasPayment } from '../network/NetworkPlatform.ts';
import type { WechatSystemInformation } from './data/KyWorldConfDataModule.ts';

/** How the player came to the mini-game. */
export interface LaunchInformation {
  query?: {
    pkg_platform?: string;
    uid?: string;
    weixinadinfo?: string;
    weixinInvite?: string | number;
    /** The share picture that he touched. */
    filename?: string;
    sharetype?: string;
    inviteUID?: string;
  };
  referrerInfo?: { appId?: string; extraData?: { pkg_platform?: string; uid?: string } };
  scene?: number;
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

/** Exactly one of the two is called, later. */
interface Answers<Answer = unknown> {
  success?(answer: Answer): void;
  fail?(reason?: unknown): void;
}

export interface ShareMessage {
  title: string;
  imageUrl?: string;
  imageUrlId?: string;
  query?: string;
}

export interface RewardedVideo {
  load?(): Promise<unknown>;
  show(): Promise<unknown>;
  onLoad(heard: () => void): void;
  onError(heard: (reason: unknown) => void): void;
  /** Old versions tell nothing. */
  onClose(heard: (result?: { isEnded: boolean }) => void): void;
}

interface UpdateManager {
  onCheckForUpdate(heard: () => void): void;
  onUpdateReady(heard: () => void): void;
  onUpdateFailed(heard: () => void): void;
}

interface DownloadProgress {
  /** 0 to 100. */
  progress: number;
  totalBytesWritten: number;
  totalBytesExpectedToWrite: number;
}

export interface FileSystem {
  readFile(request: { filePath: string; encoding: 'utf8' } & Answers<{ data: string }>): void;
  /** Throws when the device has no room. */
  writeFileSync(path: string, text: string, encoding: 'utf8'): void;
  readdir(request: { dirPath: string } & Answers<{ files: string[] }>): void;
  stat(request: { path: string } & Answers<{ stats: { isDirectory(): boolean } }>): void;
  unlink(request: { filePath: string } & Answers): void;
  unzip(request: { zipFilePath: string; targetPath: string } & Answers): void;
}

/** The host's own log, which its operators can read from afar. */
interface RealtimeLog {
  error(...items: unknown[]): void;
  warn(...items: unknown[]): void;
}

/** All that the game asks of the mini-game's host. What can be missing is so on old versions. */
export interface WechatHost {
  // the device
  getSystemInfo(
    request: Answers<WechatSystemInformation & { windowWidth: number; windowHeight: number }>,
  ): void;
  getNetworkType(request: Answers<{ networkType: string }>): void;
  /** Of the host's own button at the upper edge. */
  getMenuButtonBoundingClientRect(): { top: number; left: number };
  getRealtimeLogManager?(): RealtimeLog;
  getUpdateManager?(): UpdateManager;
  triggerGC(): void;
  setKeepScreenOn?(wish: { keepScreenOn: boolean }): void;
  onMemoryWarning?(heard: (warning: { level: number }) => void): void;
  onAudioInterruptionEnd(heard: () => void): void;

  // coming and going
  getLaunchOptionsSync(): LaunchInformation;
  onShow(heard: (launch: LaunchInformation) => void): void;
  onHide(heard: () => void): void;
  navigateToMiniProgram?(place: { appId: string }): void;
  exitMiniProgram(): void;

  // the player
  login(request: Answers<{ code?: string }>): void;
  getUserInfo(request: { withCredentials: true; lang: 'zh_CN' } & Answers<WechatPlayer>): void;
  createUserInfoButton(look: {
    type: 'image';
    image: string;
    style: { left: number; top: number; width: number; height: number };
  }): UserInfoButton;
  /** What the player allows, by names such as "scope.userInfo". */
  getSetting(question: { success(answer: { authSetting: Record<string, boolean> }): void }): void;
  requestMidasPayment(
    payment: MidasPayment & { success(result: unknown): void; fail(reason: unknown): void },
  ): void;
  openCustomerServiceConversation?(options: object): void;

  // sharing
  showShareMenu(menu: { withShareTicket: boolean }): void;
  onShareAppMessage(answer: () => ShareMessage): void;
  shareAppMessage(message: ShareMessage): void;
  setClipboardData?(request: { data: string } & Answers): void;
  getClipboardData(request: Answers<{ data: string }>): void;
  createRewardedVideoAd?(place: { adUnitId: string }): RewardedVideo;

  // messages of its own
  showModal(dialog: { title: string; content: string; complete(answer?: { confirm?: boolean }): void }): void;
  showToast(toast: { title: string }): void;

  // files
  env: { USER_DATA_PATH: string };
  getFileSystemManager(): FileSystem;
  downloadFile(
    request: { url: string; header: Record<string, string> } & Answers<{ tempFilePath: string }>,
  ): { onProgressUpdate?(heard: (progress: DownloadProgress) => void): void } | undefined;
}

/** The host of the mini-game; only there. */
export const wechat = () => (globalThis as unknown as { wx: WechatHost }).wx;

/** Another host that offers the same object. */
export const isBaidu = () => 'swan' in globalThis;
