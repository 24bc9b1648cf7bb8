import type { KyGameApp } from '../app/KyGameApp.ts';
import { Emitter, type SceneNode } from '../engine/index.ts';
import { KyADWALLFLAGKEY } from './KyADWALLFLAGKEY.ts';

/** The layer that takes all touches while the client waits. It stands as long as any key is held. */
export interface WaitingMask {
  ShowMask(strMaskKey: string, bShowBusy?: boolean, bUIMask?: boolean): void;
  HideMask(strMaskKey: string): void;
  /** Lets go of every key. */
  RemoveMask(): void;
}

/**
 * A question or a message. `btnNum` 2 gives a cancel button that only closes; a function in its place is run by
 * that button. After `nDelayTime` seconds the box confirms itself. The content is markup.
 */
export type ShowMessageBox = (
  content: string,
  okCallback?: (() => void) | null,
  btnNum?: number | (() => void) | null,
  nDelayTime?: number | null,
  okBtnLabel?: string | null,
  cancelBtnLabel?: string | null,
) => void;

/** A short line that vanishes by itself. With `bDelayHide` it doesn't replace one that is on screen. */
export type ShowToast = (strContent: string, bDelayHide?: boolean) => void;

function tooEarly(what: string) {
  return () => console.warn(`[Fishing] [Ky]  ${what} was asked for before the game package was there`);
}

/** What every floor can reach: the application object, and what the upper floors install here for the lower. */
class Namespace {
  /** Set by the application object before it makes any component. */
  KyGameWorld!: KyGameApp;
  KyGameAppNode!: SceneNode;

  /** Named events, at most one argument: the resource pack's download, hiding and showing of the mini-game. */
  readonly notification = new Emitter();

  // installed by the modules of the game package
  FishingNetMask: WaitingMask = {
    ShowMask: tooEarly('the mask'),
    HideMask() {},
    RemoveMask() {},
  };
  KyUIWorldShowCommonPopBox: ShowMessageBox = tooEarly('a message box');
  KyUIWorldShowCommonTips: ShowToast = tooEarly('a toast');

  // hall or room resources are loading
  bInWorldLoading = false;
  bInRoomLoading = false;

  // how the player came to the mini-game
  nReceiveInviteIDInfo: string | null = null;
  /** 1 advert, 2 another mini program, 3 invitation. */
  nWechatSourceType: 1 | 2 | 3 | null = null;
  strWechatSourceID: string | null = null;
  strClickSharePic: string | null = null;
  bReceiveEnterGameFromTop = false;
  receiveInviteEnterRoomInfo: unknown = null;

  readonly KyADWALLFLAGKEY = KyADWALLFLAGKEY;
}

export const Ky = new Namespace();

/** What the phone app's channel does on leaving: with `UserChannelExit` the back key logs out there too. */
export const KyChannelConfig = { UserChannelExit: false };

// the phone app's callbacks find it by its name
Object.assign(globalThis, { Ky });
