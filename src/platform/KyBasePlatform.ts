import { escapeMarkup } from '../engine/index.ts';
import { Ky } from '../framework/Ky.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';

function notOffered(operation: string) {
  KyGameUtils.FishLog('Platform', `${operation} is not available on this host`);
}

/**
 * Base class of the adapters for web page, mini-game and phone app. Each adapter overrides the functions that its host
 * offers. Many of the functions are not called yet.
 */
export class KyBasePlatform {
  /** Called when the game starts, before its components are created. */
  InitOnePlatform() {}

  Login() {
    notOffered('Login');
  }

  /** Makes the game ignore late responses to earlier calls of `Login`. */
  EndLogins() {}

  /** Shows why the last login failed, and calls `logIn` when the player taps the button. */
  ShowLoginFailure(reason: string, logIn: () => void) {
    Ky.KyUIWorldShowCommonPopBox(escapeMarkup(reason), logIn);
  }

  /** True if the game may read the player's name and picture. */
  CheckHasAuthorize() {
    return true;
  }

  OnAuthorized(_res: unknown) {
    KyGameUtils.FishError('Platform', 'this host has no authorization');
  }

  SetQQLoginInfo(_openId: string, _accessToken: string) {}

  Share(_shareType?: string) {
    notOffered('Share');
  }

  Buy(_buyData: unknown, _payType: number) {
    notOffered('Buy');
  }

  PlayAdVideo() {
    notOffered('PlayAdVideo');
  }

  OpenServerCenter() {
    notOffered('OpenServerCenter');
  }

  SetClipboard(_text: string) {}

  JumpToMiniProgram(_strAppid: string) {
    notOffered('JumpToMiniProgram');
  }

  ChangeApp(_index: number) {
    notOffered('ChangeApp');
  }

  GarbageCollect() {
    KyGameUtils.FishLog('Platform', 'garbageCollect, pc');
  }

  StartSubpackage() {
    notOffered('StartSubpackage');
  }

  Hongbao() {
    notOffered('Hongbao');
  }

  ExitGame() {}

  /** Shows why the game can't continue, then closes the game. Does nothing on hosts that can't close it. */
  LeaveAfter(_title: string, _content: string) {}

  /** Returns a parameter of the page's address. */
  GetQueryString(name: string) {
    return new URLSearchParams(globalThis.location?.search).get(name) ?? '';
  }

  /** Name of the platform in statistics. */
  GetTDString() {
    return 'base_default';
  }

  GetWritablePath = () => '';
  IsFileExist = () => true;

  // features of the game that only some hosts have

  IsADRewardShow = () => true;
  IsInvitationShow = () => false;
  IsTKPShow = () => true;
  IsConnectServiceShow = () => true;
  IsShowConnectServiceBtn = () => true;
  IsWelfareMoneyBtnShow = () => true;
  IsShareBtnShow = () => true;
  IsShowIndulgeTips = () => false;
  IsSignCanGetDoubleRewards = () => false;
  IsShowExchangeButton = () => true;
  CheckPayment = () => false;
  HasStartGameGift = () => false;
  HasInviteGift = () => true;
  CheckADCanPlay = () => false;
}
