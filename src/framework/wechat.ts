import type { MidasPayment } from '../network/NetworkPlatform.ts';
import type { WechatSystemInformation } from './data/KyWorldConfDataModule.ts';

export interface LaunchInformation {
  query?: {
    pkg_platform?: string;
    uid?: string;
    weixinadinfo?: string;
    weixinInvite?: string | number;
    /** The shared picture that the player tapped. */
    filename?: string;
    sharetype?: string;
    inviteUID?: string;
  };
  referrerInfo?: { appId?: string; extraData?: { pkg_platform?: string; uid?: string } };
  scene?: number;
}

/** The player's data, which the host gives to the mini-game only with the player's permission. */
export interface WechatPlayer {
  rawData: string;
  signature: string;
  userInfo: { gender: number; avatarUrl: string; nickName: string };
}

/** A button that the host shows over the game. Only a tap on it gives the game access to the player's data. */
export interface UserInfoButton {
  /** `player` is empty if the player refused access. */
  onTap(heard: (player: Partial<WechatPlayer>) => void): void;
  hide(): void;
  destroy(): void;
}

/** Callbacks of a request. Exactly one of them is called. */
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
  /** Old versions of the host pass no `result`. */
  onClose(heard: (result?: { isEnded: boolean }) => void): void;
}

interface UpdateManager {
  onCheckForUpdate(heard: () => void): void;
  onUpdateReady(heard: () => void): void;
  onUpdateFailed(heard: () => void): void;
}

interface DownloadProgress {
  /** In percent. */
  progress: number;
  totalBytesWritten: number;
  totalBytesExpectedToWrite: number;
}

export interface FileSystem {
  readFile(request: { filePath: string; encoding: 'utf8' } & Answers<{ data: string }>): void;
  /** Throws an error if the device's storage is full. */
  writeFileSync(path: string, text: string, encoding: 'utf8'): void;
  readdir(request: { dirPath: string } & Answers<{ files: string[] }>): void;
  stat(request: { path: string } & Answers<{ stats: { isDirectory(): boolean } }>): void;
  unlink(request: { filePath: string } & Answers): void;
  unzip(request: { zipFilePath: string; targetPath: string } & Answers): void;
}

interface RealtimeLog {
  error(...items: unknown[]): void;
  warn(...items: unknown[]): void;
}

/** Functions of the mini-game's host that the game uses. Old versions of the host lack the optional functions. */
export interface WechatHost {
  // the device
  getSystemInfo(
    request: Answers<WechatSystemInformation & { windowWidth: number; windowHeight: number }>,
  ): void;
  getNetworkType(request: Answers<{ networkType: string }>): void;
  /** Position of the host's own button at the top of the screen. */
  getMenuButtonBoundingClientRect(): { top: number; left: number };
  getRealtimeLogManager?(): RealtimeLog;
  getUpdateManager?(): UpdateManager;
  triggerGC(): void;
  setKeepScreenOn?(wish: { keepScreenOn: boolean }): void;
  onMemoryWarning?(heard: (warning: { level: number }) => void): void;
  onAudioInterruptionEnd(heard: () => void): void;

  // starting and leaving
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
  /** The player's permissions, by names such as "scope.userInfo". */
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

  // the host's own message boxes and toasts
  showModal(dialog: { title: string; content: string; complete(answer?: { confirm?: boolean }): void }): void;
  showToast(toast: { title: string }): void;

  // files
  env: { USER_DATA_PATH: string };
  getFileSystemManager(): FileSystem;
  downloadFile(
    request: { url: string; header: Record<string, string> } & Answers<{ tempFilePath: string }>,
  ): { onProgressUpdate?(heard: (progress: DownloadProgress) => void): void } | undefined;
}

/** Returns the mini-game's host, or undefined outside the mini-game. */
export const wechat = () => (globalThis as unknown as { wx: WechatHost }).wx;

/** True if the mini-game runs in Baidu's app instead of WeChat. */
export const isBaidu = () => 'swan' in globalThis;
