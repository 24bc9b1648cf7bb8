import { KyTimeUtil } from '../framework/clock/KyTimeUtil.ts';
import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { setLoginTryTotal } from '../network/loginTryTotal.ts';
import { AccountLocalData } from './AccountLocalData.ts';
import { KyDataUtils } from './KyDataUtils.ts';
import { LOGIN_TYPE } from './LOGIN_TYPE.ts';
import { TsBridgeLogic } from './TsBridgeLogic.ts';

/** Starts the login on all hosts. */
export class KyLoginManager {
  readonly accountLocalData = new AccountLocalData();
  bLoginResponded = false;
  readonly nLoginType = 0;
  /** The parameter `urlScheme` of the page's address. No code uses this yet. */
  scheme = '';

  constructor() {
    this.accountLocalData.ReadAccountLocalData();
  }

  OnUpdate(_dt: number) {}

  /** Starts the login to the game server, even if one is in progress. */
  StartLogin() {
    setLoginTryTotal(0);
    Ky.KyGameWorld.GetNetWorkComponent().StartConnectAgent();
  }

  // guests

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

  /** Stores the account, but not its password. */
  SetGuestAccount(account: string) {
    this.accountLocalData.SetAccountGuest(account, null);
  }

  /** Returns the name for a new guest account. */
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

  // called in the mini-game after the player has logged in at the host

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

  // These functions do nothing, and are not called yet.

  AutoLoginGame() {}
  SilenceGuestLogin() {}
  SetAutoLoginAvailable(_able: boolean) {}
  SilenceLogin(_able: boolean) {}
}
