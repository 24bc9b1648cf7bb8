import { escapeMarkup } from '../engine/index.ts';
import { Ky } from '../framework/Ky.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';

function notOffered(operation: string) {
  KyGameUtils.FishLog('Platform', `${operation} is not offered here`);
}

/**
 * Everything that differs between the web page, the mini-game and the phone app, answered as by a host that offers
 * nothing of its own.
 */
export class KyBasePlatform {
  /** Runs before there is any component. */
  InitOnePlatform() {}

  Login() {
    notOffered('Login');
  }

  /** The server knows the player: whatever else was asked for on the way there counts no more. */
  EndLogins() {}

  /** Where there is no login panel to say it. Confirmed, it lets the player try again. */
  ShowLoginFailure(reason: string, logIn: () => void) {
    Ky.KyUIWorldShowCommonPopBox(escapeMarkup(reason), logIn);
  }

  /** May the game know the player's name and picture? */
  CheckHasAuthorize() {
    return true;
  }

  OnAuthorized(_res: unknown) {
    KyGameUtils.FishError('Platform', 'nobody was asked for an authorisation here');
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

  /** Tells the player why the game can't go on. */
  LeaveAfter(_title: string, _content: string) {}

  /** A value of the page's address. */
  GetQueryString(name: string) {
    return new URLSearchParams(globalThis.location?.search).get(name) ?? '';
  }

  /** Names the platform in statistics. */
  GetTDString() {
    return 'base_default';
  }

  GetWritablePath = () => '';
  IsFileExist = () => true;

  // what players are shown and given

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
