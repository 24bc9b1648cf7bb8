import type { KyGameApp } from '../app/KyGameApp.ts';
import { Emitter, type SceneNode } from '../engine/index.ts';
import { KyADWALLFLAGKEY } from './KyADWALLFLAGKEY.ts';

/** Blocks all touches while the game waits. Each `ShowMask` needs a `HideMask` with the same key. */
export interface WaitingMask {
  ShowMask(strMaskKey: string, bShowBusy?: boolean, bUIMask?: boolean): void;
  HideMask(strMaskKey: string): void;
  RemoveMask(): void;
}

/**
 * Shows a message box. To add a cancel button, pass 2 or the button's callback as `btnNum`. After `nDelayTime` seconds,
 * the box is confirmed automatically. `content` can contain markup.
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

/** Global object. It contains the application object, and functions that `src/game/` sets when it is loaded. */
class Namespace {
  KyGameWorld!: KyGameApp;
  KyGameAppNode!: SceneNode;

  /** Events with names instead of numbers, for example for the download of the resource pack. */
  readonly notification = new Emitter();

  // replaced when `src/game/` is loaded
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
  /** Where the player came from. 1: an advertisement, 2: another mini-program, 3: an invitation. */
  nWechatSourceType: 1 | 2 | 3 | null = null;
  strWechatSourceID: string | null = null;
  strClickSharePic: string | null = null;
  bReceiveEnterGameFromTop = false;
  /** No code uses this yet. */
  receiveInviteEnterRoomInfo: unknown = null;

  readonly KyADWALLFLAGKEY = KyADWALLFLAGKEY;
}

export const Ky = new Namespace();

/** Settings for the app store that distributes the phone app. No code uses this yet. */
export const KyChannelConfig = { UserChannelExit: false };

// the phone app calls the game through this global variable
Object.assign(globalThis, { Ky });
