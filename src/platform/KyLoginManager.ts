import { KyTimeUtil } from '../framework/clock/KyTimeUtil.ts';
import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { setLoginTryTotal } from '../network/loginTryTotal.ts';
import { AccountLocalData } from './AccountLocalData.ts';
import { KyDataUtils } from './KyDataUtils.ts';
import { LOGIN_TYPE } from './LOGIN_TYPE.ts';
import { TsBridgeLogic } from './TsBridgeLogic.ts';

/** The front of every login: whatever way the platform has, it ends in `StartLogin`. */
export class KyLoginManager {
  readonly accountLocalData = new AccountLocalData();
  bLoginResponded = false;
  readonly nLoginType = 0;
  /** From the page's address. */
  scheme = '';

  constructor() {
    this.accountLocalData.ReadAccountLocalData();
  }

  OnUpdate(_dt: number) {}

  /** What comes of it is told by the channel's events. A run that is under way starts over. */
  StartLogin() {
    setLoginTryTotal(0);
    Ky.KyGameWorld.GetNetWorkComponent().StartConnectAgent();
  }

  // guests; the server knows them by the code in `TGameData`, this account is the device's own

  GuestAccountLogin() {
    const account = this.GetGuestAccount() || this.getAccountInPlatform();
    const password = this.accountLocalData.GetAccountGuest().PASSWORD || KyDataUtils.fasthash64(account);
    this.accountLocalData.SetLoginType(LOGIN_TYPE.GuestLogin);
    this.SetGuestAccount(account);
    this.accountLocalData.SetSelectLoginlet(LOGIN_TYPE.GuestLogin, account, password);
    this.StartLogin();
  }

  GetGuestAccount() {
    return this.accountLocalData.GetAccountGuest().USERNAME ?? '';
  }

  /** The password stays off the device: it follows from the name. */
  SetGuestAccount(account: string) {
    this.accountLocalData.SetAccountGuest(account, null);
  }

  /** A new name for this device. */
  getAccountInPlatform() {
    return `guest${KyTimeUtil.GetLocalMilliseconds()}${KyGameUtils.GetRandNum(100, 300)}`;
  }

  // the phone app

  NativeLogin() {
    if (KyAppDefine.GameChannel === 'HW') this.LoginWithNativeHw();
    else if (KyAppDefine.GameChannel === 'GuanWang') this.LoginWithNativeWx();
  }

  CheckAndAutoLogin() {
    if (KyAppDefine.GameChannel === 'HW') this.NativeLogin();
  }

  LoginWithNativeWx() {
    TsBridgeLogic.wxLogin();
  }

  LoginWithNativeHw() {
    TsBridgeLogic.huaweiLogin();
  }

  // the mini-game, after its host's own login

  LoginGameWithWechat() {
    this.accountLocalData.SetLoginType(KyAppDefine.nWXLoginType);
    this.WXLoginByInfo();
  }

  WXLoginByInfo() {
    this.StartLogin();
  }

  GetLoginType() {
    return this.nLoginType;
  }

  GetLoginLocalData() {
    return this.accountLocalData;
  }

  SetLoginResponded(able: boolean) {
    this.bLoginResponded = able;
  }

  GetLoginResponded() {
    return this.bLoginResponded;
  }

  SetScheme(text: string) {
    this.scheme = text;
  }

  // Nothing logs in by itself: the player presses start.

  AutoLoginGame() {}
  SilenceGuestLogin() {}
  SetAutoLoginAvailable(_able: boolean) {}
  SilenceLogin(_able: boolean) {}
}
