import type { KyGameApp } from '../app/KyGameApp.ts';
import { Emitter, type SceneNode } from '../engine/index.ts';
import { KyADWALLFLAGKEY } from './KyADWALLFLAGKEY.ts';

/** The layer that blocks all touches while the game waits. It stays until the key of each `ShowMask` was hidden. */
export interface WaitingMask {
  ShowMask(strMaskKey: string, bShowBusy?: boolean, bUIMask?: boolean): void;
  HideMask(strMaskKey: string): void;
  RemoveMask(): void;
}

/**
 * Shows a message box. If `btnNum` is 2, it has a cancel button that only closes it; if `btnNum` is a function, the
 * cancel button calls it. After `nDelayTime` seconds, the box confirms itself. `content` can contain markup.
 */
export type ShowMessageBox = (
  content: string,
  okCallback?: (() => void) | null,
  btnNum?: number | (() => void) | null,
  nDelayTime?: number | null,
  okBtnLabel?: string | null,
  cancelBtnLabel?: string | null,
) => void;

/** Shows a short text for a moment. With `bDelayHide`, the text is dropped if another toast is on screen. */
export type ShowToast = (strContent: string, bDelayHide?: boolean) => void;

function tooEarly(what: string) {
  return () => console.warn(`[Fishing] [Ky]  Can't show ${what} before the game package is loaded`);
}

/** Reachable from all folders: the application object, and functions that the game package provides. */
class Namespace {
  KyGameWorld!: KyGameApp;
  KyGameAppNode!: SceneNode;

  /** Events by name, for example for the download of the resource pack, or when the mini-game is shown. */
  readonly notification = new Emitter();

  // replaced when the game package is loaded
  FishingNetMask: WaitingMask = {
    ShowMask: tooEarly('the mask'),
    HideMask() {},
    RemoveMask() {},
  };
  KyUIWorldShowCommonPopBox: ShowMessageBox = tooEarly('a message box');
  KyUIWorldShowCommonTips: ShowToast = tooEarly('a toast');

  // true while the resources of the hall or a room are loading
  bInWorldLoading = false;
  bInRoomLoading = false;

  // how the player opened the mini-game
  nReceiveInviteIDInfo: string | null = null;
  /** 1: advertisement, 2: another mini-program, 3: invitation. */
  nWechatSourceType: 1 | 2 | 3 | null = null;
  strWechatSourceID: string | null = null;
  strClickSharePic: string | null = null;
  bReceiveEnterGameFromTop = false;
  /** Not used yet. */
  receiveInviteEnterRoomInfo: unknown = null;

  readonly KyADWALLFLAGKEY = KyADWALLFLAGKEY;
}

export const Ky = new Namespace();

/** True if the back key of the phone should also log the player out of the app's shop. Not used yet. */
export const KyChannelConfig = { UserChannelExit: false };

// the phone app calls the game through this global variable
Object.assign(globalThis, { Ky });
