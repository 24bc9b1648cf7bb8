import { host } from '../engine/index.ts';
import { KyModNamS } from '../framework/data/KyModNamS.ts';
import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { type LaunchInformation, type WechatPlayer, wechat } from '../framework/wechat.ts';
import { queryOf } from '../network/http.ts';
import type { LoginReply, LoginState } from '../network/NetworkPlatform.ts';
import type { UserId } from '../network/schema/World.ts';
import { DeviceStorage } from './DeviceStorage.ts';
import { type HistoryEntry, readHistory, writeEntry } from './loginHistory.ts';
import { moveHistoryToSecureCookie, pageHistory } from './pageHistory.ts';

/** Number of digits in a new guest's code. The code must be hard to guess, because it works like a password. */
const GUEST_CODE_DIGITS = 16;

/**
 * Data about the player, the device and the app's package, which the server needs for a login. Never log `random_code`
 * or `wxCode`, because they work like passwords.
 */
export class TGameData extends DeviceStorage implements LoginState {
  static #instance: TGameData | null = null;

  static getInstance() {
    TGameData.#instance ??= new TGameData();
    return TGameData.#instance;
  }

  // login
  login_Type = 1;
  /** The code by which the server identifies a guest. */
  random_code = 'guest';
  /** The login code from WeChat. In the Huawei app, the player's data as a URL query. */
  wxCode = '';
  rawData = '';
  signature = '';
  userInfo: WechatPlayer['userInfo'] | null = null;
  sex = 1;

  // the package and the device
  device_info = 'xxxBB';
  pkg_platform = '60001';
  pkg_version = '1.8.0';
  channel = '1';
  /** User id in the link that opened the mini-game, or "no" if there is none. */
  platform_uid = 'no';
  device = 5;
  networkType = 'wifi';
  login_head: LoginState['login_head'] = null;
  optionsReferrerInfo: LaunchInformation | null = null;

  // from the server's response to the HTTP login
  account = '';
  nick = '';
  accountType = 1;
  gateAddr = '';
  uid: UserId = 0;
  token = '';
  tp_data = '';

  /** Guests who have logged in on this device. The latest one comes last. */
  historyLoginDataArr: HistoryEntry[] = [];
  historyLocalStorageStr = '';
  /** True once `random_code` is set. After that, the stored code is ignored: another tab may have changed it. */
  #hasOwnCode = false;

  constructor() {
    super();
    moveHistoryToSecureCookie();
    this.stringifyLoginHistory();
  }

  getPkgVersion() {
    return this.pkg_version;
  }

  isIos() {
    return host.system === 'ios';
  }

  // guests

  /** Sets and stores the guest's code. Without `code`, creates a code for a new guest. */
  randomCode(code?: string | null) {
    this.random_code = code || `guest${host.secretDigits(GUEST_CODE_DIGITS)}`;
    this.Set('randomCode', this.random_code);
    this.#hasOwnCode = true;
  }

  GetLoginDataHistory() {
    return this.historyLoginDataArr;
  }

  stringifyLoginHistory() {
    this.historyLocalStorageStr = this.Get('loginHistory') ?? pageHistory();
    this.historyLoginDataArr = readHistory(this.historyLocalStorageStr);
  }

  localStorageHistoryLoginData(nickName: string) {
    // reads the history again, because other tabs may have added guests
    this.stringifyLoginHistory();
    const entry = { nickName, randomCode: this.random_code };
    const known = this.historyLoginDataArr;
    const others = known.filter(({ randomCode }) => randomCode !== this.random_code);
    this.historyLoginDataArr = [...others, entry];
    const before = others.length < known.length ? others.map(writeEntry) : [this.historyLocalStorageStr];
    this.historyLocalStorageStr = [...before, writeEntry(entry)].filter(Boolean).join('|');
    this.Set('loginHistory', this.historyLocalStorageStr);
  }

  // query strings for HTTP requests, and the login response

  getGuestRequestData() {
    if (!this.#hasOwnCode) this.randomCode(this.Get('randomCode'));
    const { login_Type, device_info, pkg_platform, pkg_version, random_code } = this;
    return queryOf({ login_type: login_Type, device_info, pkg_platform, pkg_version, random_code });
  }

  getWxRequestData() {
    const isHuawei = KyAppDefine.IsHWApk();
    if (isHuawei) this.#logInAs('60001', 16);
    else if (host.kind === 'app') this.#logInAs('2', 11);
    else this.#logInAs('1', 4);

    const { wxCode, pkg_platform, platform_uid, channel, pkg_version, login_Type, rawData, signature } = this;
    const from = queryOf({ pkg_platform, platform_uid, channel, pkg_version, login_type: login_Type });
    // in the Huawei app, `wxCode` is an encoded query already
    const query = `${isHuawei ? wxCode : queryOf({ code: wxCode })}&${from}`;
    return host.kind === 'app' ? query : `${query}&${queryOf({ rawData, signature })}`;
  }

  #logInAs(pkg_platform: string, login_Type: number) {
    this.pkg_platform = pkg_platform;
    this.login_Type = login_Type;
  }

  getReportRequestData() {
    this.initLoginHeadVo();
    this.syncOptionReferrerInfo();
    if (host.kind === 'wechat') this.login_Type = 4;
    const { login_Type, pkg_platform, platform_uid, login_head } = this;
    const head_info = JSON.stringify(login_head);
    return queryOf({ login_type: login_Type, pkg_platform, platform_uid, head_info });
  }

  analyticLoginData(reply: LoginReply) {
    const { account = '', nick = '', accountType, gateAddr, uid, token, tp_data } = reply.login_info;
    this.account = account;
    this.nick = nick;
    this.accountType = accountType;
    this.gateAddr = gateAddr;
    this.uid = uid;
    this.token = token;
    this.tp_data = tp_data || this.tp_data;
    this.localStorageHistoryLoginData(nick);
  }

  // the mini-game

  analyticWxData(loginResult: { code: string }, player: WechatPlayer | null = null) {
    this.wxCode = loginResult.code;
    if (player) {
      this.rawData = player.rawData;
      this.signature = player.signature;
      this.userInfo = player.userInfo;
      this.sex = player.userInfo.gender;
    }
    this.syncOptionReferrerInfo();
    this.initLoginHeadVo();
  }

  /** Stores `pkg_platform` and `platform_uid` from the link that opened the mini-game. */
  syncOptionReferrerInfo() {
    if (this.optionsReferrerInfo || host.kind !== 'wechat') return;
    const launch = wechat().getLaunchOptionsSync();
    const { query, referrerInfo } = launch;
    let platform = query?.pkg_platform ?? query?.weixinadinfo?.split('.')[0];
    let uid = query?.uid;
    if (platform === undefined && referrerInfo) {
      const { extraData } = referrerInfo;
      platform = extraData?.pkg_platform ?? '1';
      if (extraData?.pkg_platform !== undefined) uid = extraData.uid || uid;
    }
    this.pkg_platform = (platform ?? this.Get('pkg_platform')) || '1';
    this.platform_uid = uid || this.Get('platform_uid') || 'no';
    if (this.pkg_platform !== '1') this.Set('pkg_platform', this.pkg_platform);
    if (this.platform_uid !== 'no') this.Set('platform_uid', this.platform_uid);
    this.optionsReferrerInfo = launch;
  }

  /** Sets `login_head`, which describes the device to the server. Only the mini-game's host provides this data. */
  initLoginHeadVo() {
    if (this.login_head) return;
    const system = Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.WorldConfData)?.wxSysInfo;
    if (!system) {
      KyGameUtils.FishError('Platform', '没有获取微信系统信息');
      return;
    }
    const isIphone = system.model.includes('iPhone');
    this.device = isIphone ? 2 : 1;
    this.login_head = {
      pkg: 'com.example.yxly',
      os_type: isIphone ? 'ios' : 'android',
      orign_app_version: '1.0.0.1',
      app_version: '1.0.0.1',
      os_version: system.system,
      carrier: this.networkType,
      device_type: system.model,
      device_brand: system.brand,
      device_model: system.model,
      app_id: KyAppDefine.wxAppid,
    };
  }

  // payments that are not confirmed yet

  setWXPayLocal(stored: string | null) {
    if (stored === null) this.Remove('orderId');
    else this.Set('orderId', stored);
  }

  getWXPayLocal() {
    return this.Get('orderId');
  }
}
