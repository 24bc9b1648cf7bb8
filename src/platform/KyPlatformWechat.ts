import { host } from '../engine/index.ts';
import { KyModNamS } from '../framework/data/KyModNamS.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { Ky } from '../framework/Ky.ts';
import { EnumClientType, KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyResource } from '../framework/resources/KyResource.ts';
import { type ShareMessage, type WechatPlayer, wechat } from '../framework/wechat.ts';
import { KyBasePlatform } from './KyBasePlatform.ts';
import './noteLaunch.ts';
import { RewardedAdvert } from './RewardedAdvert.ts';
import { TGameData } from './TGameData.ts';
import { GetSystemVersionOK, listenToHost, offerUpdate } from './wechatDevice.ts';

/** Waiting time between the steps of a login, in milliseconds. */
const LOGIN_INTERVAL = 5000;
/** The login fails when this many network checks in a row find no connection. */
const MAX_OFFLINE_CHECKS = 3;
/** The login fails if the mini-game's host hasn't responded after this many network checks. */
const MAX_NETWORK_CHECKS = 6;

/** Adapter for the mini-game. The host of the mini-game provides the login, sharing and adverts. */
export class KyPlatformWechat extends KyBasePlatform {
  /** Number of consecutive network checks that found no connection. */
  nTempTryTimes = 0;
  /** True once a login has failed because the device had no connection. */
  bCheckNoNetType = false;
  TryLoginInterval: ReturnType<typeof setInterval> | undefined;
  /** Counts the calls of `EndLogins`. If it has changed since a login began, the response to that login is ignored. */
  #endedLogins = 0;
  /** True if the last login failed before it reached the server. */
  #hasHostRefused = false;
  #networkChecks = 0;
  #nextTry: ReturnType<typeof setTimeout> | undefined;
  #advert: RewardedAdvert | null = null;
  #hasAuthorized = false;

  override InitOnePlatform() {
    KyAppDefine.nPacketClientType = EnumClientType.enumClientTypeWebWeChat;
    KyAppDefine.deviceType = 6;
    KyAppDefine.nADWallVersionCode = 1954;
    KyAppDefine.strLobbyTag = 'duviradiva0001';
    KyResource.giveUp = () => this.LeaveAfter('游戏提示', '资源加载失败,请您检查网络后再重试一下!');
    this.RegisterWechatFunc();
    offerUpdate();
  }

  RegisterWechatFunc() {
    GetSystemVersionOK();
    wechat().showShareMenu({ withShareTicket: true });
    wechat().onShareAppMessage(() => this.#randomCard());
    listenToHost();
    this.#advert = new RewardedAdvert();
  }

  // login: the host returns a code by which the server identifies the player

  override Login() {
    this.#stopTries();
    this.#networkChecks = 0;
    this.#hasHostRefused = false;
    this.TryLoginInterval = setInterval(() => this.#checkNetwork(), LOGIN_INTERVAL);
    wechat().login({
      success: this.#untilLoggedIn((res) => this.WxLoginSuccess(res)),
      fail: this.#untilLoggedIn((res) => this.WxLoginFail(res)),
    });
  }

  #untilLoggedIn<Answers extends unknown[]>(hear: (...answers: Answers) => void) {
    const round = this.#endedLogins;
    return (...answers: Answers) => {
      if (round === this.#endedLogins) hear(...answers);
    };
  }

  override EndLogins() {
    this.#endedLogins++;
    this.#stopTries();
  }

  #stopTries() {
    clearInterval(this.TryLoginInterval);
    clearTimeout(this.#nextTry);
    this.TryLoginInterval = undefined;
  }

  #checkNetwork() {
    if (++this.#networkChecks > MAX_NETWORK_CHECKS) {
      this.WxLoginFail(null);
      return;
    }
    wechat().getNetworkType({
      success: ({ networkType }) => {
        TGameData.getInstance().networkType = networkType;
        // ignores the response if the login has ended meanwhile
        if (this.TryLoginInterval === undefined) return;
        this.nTempTryTimes = networkType === 'none' ? this.nTempTryTimes + 1 : 0;
        if (this.nTempTryTimes !== MAX_OFFLINE_CHECKS) return;
        this.WxLoginFail(null);
        this.bCheckNoNetType = true;
      },
    });
  }

  WxLoginSuccess(res: { code?: string }) {
    const { code } = res;
    if (!code) {
      this.WxLoginFail(res);
      return;
    }
    this.#stopTries();
    const goOn = this.#untilLoggedIn((info?: WechatPlayer) => {
      this.EndLogins();
      KyPlatformWechat.SuccessLogin({ code }, info);
    });
    wechat().getUserInfo({ withCredentials: true, lang: 'zh_CN', success: goOn, fail: () => goOn() });
    // if the host doesn't respond in time, the login continues without the player's name and picture
    this.#nextTry = setTimeout(goOn, LOGIN_INTERVAL);
  }

  static SuccessLogin(res: { code: string }, info?: WechatPlayer) {
    TGameData.getInstance().analyticWxData(res, info);
    KyAppDefine.strPlayerAvatar = info?.userInfo?.avatarUrl ?? '';
    Ky.KyGameWorld.GetGameComponent().GetLoginManager().LoginGameWithWechat();
  }

  WxLoginFail(_res: unknown) {
    this.#stopTries();
    if (this.bCheckNoNetType) {
      // the player was already told that the connection is bad, so the login is repeated without another message
      this.#nextTry = setTimeout(() => this.Login(), LOGIN_INTERVAL);
      return;
    }
    this.#hasHostRefused = true;
    Ky.KyGameWorld.GetEventComponent().SendEvent(
      KyEventType.EVENT_UI_DATA_LOGIN_FAIL,
      '网络不给力,请稍后重试!!',
    );
  }

  /**
   * Shows why the last login failed. If it failed before it reached the server, asks the player to restart the
   * mini-game.
   */
  override ShowLoginFailure(reason: string, logIn: () => void) {
    if (!this.#hasHostRefused) {
      super.ShowLoginFailure(reason, logIn);
      return;
    }
    const repair = () =>
      wechat().showModal({
        title: '修复游戏',
        content: '重启游戏后即可修复哦',
        complete: (answer) => (answer?.confirm ? wechat().exitMiniProgram() : logIn()),
      });
    super.ShowLoginFailure('登录失败,请检查网络后重新启动游戏', repair);
  }

  // permission to read the player's name and picture

  override CheckHasAuthorize() {
    wechat().getSetting({
      success: ({ authSetting }) => {
        this.#hasAuthorized = authSetting['scope.userInfo'] === true;
      },
    });
    return this.#hasAuthorized;
  }

  override OnAuthorized(res: Partial<WechatPlayer>) {
    if (!res.userInfo) return;
    this.#hasAuthorized = true;
    KyAppDefine.strPlayerAvatar = res.userInfo.avatarUrl;
  }

  // sharing

  /** Returns a random title for sharing, with a picture if there is one. */
  #randomCard(): ShareMessage {
    const { shareCardsArr, shareCardTitlesArr } = KyAppDefine;
    const place = Math.floor(host.random() * shareCardsArr.length);
    const card = shareCardsArr[place];
    const title = shareCardTitlesArr[place] ?? '云霄猎影';
    return card ? { title, imageUrl: card.URL, imageUrlId: card.shareId } : { title };
  }

  override Share(shareType?: string) {
    let query = 'shareFish=0';
    if (shareType) query += `&sharetype=${shareType}`;
    if (shareType === 'invite') {
      const player = Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.MainPlayerData);
      query += `&inviteUID=${player?.UserID()}`;
    }
    wechat().shareAppMessage({ ...this.#randomCard(), query });
  }

  override SetClipboard(text: string) {
    wechat().setClipboardData?.({
      data: text,
      success: () => wechat().getClipboardData({ success: () => wechat().showToast({ title: '复制成功' }) }),
    });
  }

  // the host's other services

  override Buy() {}

  override PlayAdVideo() {
    this.#advert?.show();
  }

  override OpenServerCenter() {
    wechat().openCustomerServiceConversation?.({});
  }

  override JumpToMiniProgram(appId: string) {
    wechat().navigateToMiniProgram?.({ appId });
  }

  override ChangeApp(index: number) {
    const appId = KyAppDefine.otherMiniGames[index];
    if (appId) this.JumpToMiniProgram(appId);
  }

  override GarbageCollect() {
    wechat().triggerGC();
  }

  override ExitGame() {
    wechat().exitMiniProgram();
  }

  override LeaveAfter(title: string, content: string) {
    wechat().showModal({ title, content, complete: () => wechat().exitMiniProgram() });
  }

  override GetTDString() {
    return 'wx-h5';
  }

  override IsInvitationShow = () => true;
  override CheckADCanPlay = () => this.#advert?.bADLoaded ?? false;
}
