import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { readReply } from '../network/http.ts';
import { DeviceStorage } from './DeviceStorage.ts';

/** Keys under which the device stores account data. */
export enum LOGIN_KEY {
  KEY_LOGIN_INFO_ARRAY = 'KEY_LOGIN_INFO_ARRAY',
  KEY_NICKNAME_SAVE = 'KEY_NICKNAME_SAVE',
  KEY_LOGIN_TYPE = 'KEY_LOGIN_TYPE',
  KEY_WECHAT_UNION_SAVE = 'KEY_WECHAT_UNION_SAVE',
  KEY_WECHAT_TOKEN_SAVE = 'KEY_WECHAT_TOKEN_SAVE',
  KEY_ACCOUNT_SAVED = 'KEY_ACCOUNT_SAVED',
  KEY_ACCOUNT_TEMP = 'KEY_ACCOUNT_TEMP',
  KEY_ACCOUNT_GUEST = 'KEY_ACCOUNT_GUEST',
  KEY_GUEST_QQ_AUTH_TEMP = 'KEY_GUEST_QQ_AUTH_TEMP',
  KEY_AUTH_INFO = 'KEY_AUTH_INFO',
  KEY_ID_AUTH_INFO = 'KEY_ID_AUTH_INFO',
  KEY_LOGIN_SPECIAL_PLATFORM_TYPE = 'KEY_LOGIN_SPECIAL_PLATFORM_TYPE',
}

export interface UserInfo {
  PASSWORD?: string | null;
  USERNAME?: string;
}

/** Data of the current login. */
export interface SelectedLogin {
  newLoginType?: number;
  account?: string;
  password?: string;
  authInfo?: string | null;
}

/** The accounts that are stored on this device. Many of these functions are not called yet. */
export class AccountLocalData extends DeviceStorage {
  readonly #texts = new Map<string, string | null>();
  #accountSaved: UserInfo = {};
  #accountTemp: UserInfo = {};
  #accountGuest: UserInfo = {};
  #loginType: string | number = 0;
  // not stored on the device
  #selectLoginlet: SelectedLogin | null = null;
  #selectLoginVar: SelectedLogin = {};
  #openID = 0;
  #qsdkData: { uid: string; channelID: string } | null = null;

  ReadAccountLocalData() {
    for (const key of Object.values(LOGIN_KEY)) this.#texts.set(key, this.Get(key));
    this.#accountSaved = this.#record(LOGIN_KEY.KEY_ACCOUNT_SAVED);
    this.#accountTemp = this.#record(LOGIN_KEY.KEY_ACCOUNT_TEMP);
    this.#accountGuest = this.#record(LOGIN_KEY.KEY_ACCOUNT_GUEST);
    this.#loginType = this.#text(LOGIN_KEY.KEY_LOGIN_TYPE) ?? 0;
    // logs only the keys, because the values could be used to log in
    const found = [...this.#texts].flatMap(([key, text]) => (text === null ? [] : key));
    KyGameUtils.FishLog('Platform', `stored data of earlier logins: ${found.join(', ') || 'nothing'}`);
  }

  #text(key: LOGIN_KEY) {
    return this.#texts.get(key) ?? null;
  }

  #setText(key: LOGIN_KEY, text: string) {
    this.#texts.set(key, text);
    this.Set(key, text);
  }

  #record(key: LOGIN_KEY) {
    return readReply<UserInfo>(this.#text(key) ?? '') ?? {};
  }

  // accounts

  GetAccountSaved = () => this.#accountSaved;
  GetAccountTemp = () => this.#accountTemp;
  GetAccountGuest = () => this.#accountGuest;

  SetAccountGuest(name: string, password: string | null) {
    this.#accountGuest.PASSWORD = password;
    this.#accountGuest.USERNAME = name;
    this.Set(LOGIN_KEY.KEY_ACCOUNT_GUEST, JSON.stringify(this.#accountGuest));
  }

  /** Returns the login type: a text if it was read from the device's storage, and otherwise a number. */
  GetLoginType = () => this.#loginType;

  SetLoginType(type: number) {
    this.#loginType = type;
    this.Set(LOGIN_KEY.KEY_LOGIN_TYPE, String(type));
  }

  // stored texts; the functions that read them return null if nothing is stored

  GetLoginInfoArr = () => this.#text(LOGIN_KEY.KEY_LOGIN_INFO_ARRAY);
  GetLatestNickname = () => this.#text(LOGIN_KEY.KEY_NICKNAME_SAVE);
  GetSpecialPlatformLoginType = () => this.#text(LOGIN_KEY.KEY_LOGIN_SPECIAL_PLATFORM_TYPE);
  GetGuestQQAuthTemp = () => this.#text(LOGIN_KEY.KEY_GUEST_QQ_AUTH_TEMP);
  GetAuthInfo = () => this.#text(LOGIN_KEY.KEY_AUTH_INFO);
  GetIDAuthInfo = () => this.#text(LOGIN_KEY.KEY_ID_AUTH_INFO);
  GetWeChatUnionSave = () => this.#text(LOGIN_KEY.KEY_WECHAT_UNION_SAVE);
  GetWeChatTokenSave = () => this.#text(LOGIN_KEY.KEY_WECHAT_TOKEN_SAVE);

  SetLoginInfoArr = (text: string) => this.#setText(LOGIN_KEY.KEY_LOGIN_INFO_ARRAY, text);
  SetLatestNickname = (text: string) => this.#setText(LOGIN_KEY.KEY_NICKNAME_SAVE, text);
  SetSpecialPlatformLoginType = (text: string) =>
    this.#setText(LOGIN_KEY.KEY_LOGIN_SPECIAL_PLATFORM_TYPE, text);

  // the current login, which is not stored on the device

  GetSelectLoginlet = () => this.#selectLoginlet;
  GetSelectLoginVar = () => this.#selectLoginVar;

  SetSelectLoginlet(newLoginType: number, account: string, password: string, authInfo: string | null = null) {
    this.#selectLoginlet = { newLoginType, account, password, authInfo };
    return this.#selectLoginlet;
  }

  SetSelectLoginVar(newLoginType: number, account: string, password: string, authInfo: string | null = null) {
    this.#selectLoginVar = { newLoginType, account, password, authInfo };
    return this.#selectLoginVar;
  }

  GetOpenID = () => this.#openID;

  SetOpenID(openID: number) {
    this.#openID = openID;
  }

  GetQSDKData = () => this.#qsdkData;

  SetQSDKData(uid: string, channelID: string) {
    this.#qsdkData = { uid, channelID };
    return this.#qsdkData;
  }
}
