import { host } from '../engine/index.ts';
import { KyTimeUtil } from '../framework/clock/KyTimeUtil.ts';
import { KyModNamS } from '../framework/data/KyModNamS.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { Ky } from '../framework/Ky.ts';
import { KyAppDefine, type SwitchFile, type VersionFile } from '../framework/KyAppDefine.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import type { Frame } from './DuDoreingNewPBM.ts';
import { queryOf, readReply } from './http.ts';
import { KyDomainInfo } from './KyDomainInfo.ts';
import { ZbNetCommond } from './KyNetCommand.ts';
import { type LoginReply, platform } from './NetworkPlatform.ts';
import { PendingOrders } from './PendingOrders.ts';
import { requestFrame } from './requestFrame.ts';
import { decodeMessage } from './schema/codec.ts';
import type { PBSysAnnouncementItem } from './schema/World.ts';
import { TNetWorkWaitLogic } from './TNetWorkWaitLogic.ts';
import { wire } from './wire.ts';

/** Events for the operator's statistics. */
export const RECORD_EVENT_TYPE = {
  START: 'user_download_start',
  FINISH: 'user_download_finish',
  LOGIN: 'user_wechat_login',
} as const;

export type RecordEventType = (typeof RECORD_EVENT_TYPE)[keyof typeof RECORD_EVENT_TYPE];

interface AnnouncementReply {
  ret: number;
  /** The server's time in seconds since 1970. */
  cur_time: number;
  announcements: Partial<PBSysAnnouncementItem>[] | null;
  white_user: boolean;
}

/** Default values of an announcement. The server leaves out fields that have these values. */
const EMPTY_ANNOUNCEMENT = decodeMessage('PBSysAnnouncementItem', new Uint8Array()) as PBSysAnnouncementItem;

/** Sends WebSocket messages to the game server, and HTTP requests for login, announcements, payments and statistics. */
export class KyNetSender {
  static readonly RECORD_EVENT_TYPE = RECORD_EVENT_TYPE;

  OrderIdStr: string | null = null;
  /** URL query that tells the server about a purchase. Only used in the Huawei app. */
  HwOrderInfo: string | null = null;
  /** How often failed start-up requests were repeated. */
  httpReqCount = 0;
  /** True once the announcements have arrived. */
  #hasAnnouncements = false;

  get tGameData() {
    return platform.tGameData;
  }

  // frames

  SendNewPacket(frame: Frame) {
    const command = new DataView(frame.buffer, frame.byteOffset).getUint32(0);
    Ky.KyGameWorld.GetNetWorkComponent().GetChannel().ChannelSend(frame);
    // remembers the request, in case it must be sent again after a reconnect
    TNetWorkWaitLogic.instance?.checkNetworkShow(command, frame);
  }

  SendLoginReq() {
    const data = this.tGameData;
    // set first, because the header of the login request contains the user id
    Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.MainPlayerData)?.SetUserID(data.uid);
    const frame = requestFrame(ZbNetCommond.CS_MSG_PLAYER_LOGIN, {
      login_type: data.login_Type,
      account: data.account,
      version: data.getPkgVersion(),
      uid: data.uid,
      token: data.token,
      device: data.device,
      invite_uid: Ky.nReceiveInviteIDInfo || 0,
      platform: data.pkg_platform,
      fresh_token: '',
      nick_name: data.nick,
      sex: 1,
      login_head: data.login_head,
      tp_data: data.tp_data,
    });
    if (frame) this.SendNewPacket(frame);
    Ky.nReceiveInviteIDInfo = null;
  }

  SendHeartbeatReq() {
    const frame = requestFrame(ZbNetCommond.CS_MSG_HEART_BEAT, {});
    if (frame) this.SendNewPacket(frame);
  }

  // HTTP

  /** Sends a GET request and calls one of the two functions. Logs only the path: queries can contain secrets. */
  httpGet(url: string, onSuccess: (text: string) => void, onFailure: (text: string) => void) {
    const path = url.split('?')[0];
    KyGameUtils.FishLog('Net', `GET ${path}`);
    wire.get(url, (status, text) => {
      KyGameUtils.FishLog('Net', `GET ${path}: ${status}`);
      if (status === 200) onSuccess(text);
      else onFailure(text);
    });
  }

  GetHttpLoginInfo() {
    if (host.kind === 'web') this.guestLoginHttp();
    else this.wxRequestToken();
  }

  wxRequestToken() {
    const query = this.tGameData.getWxRequestData();
    const page = `${KyAppDefine.registrationPageUrl}index?${queryOf({ pkg_platform: this.tGameData.pkg_platform })}`;
    this.#login(`${query}&${queryOf({ regurl: page })}`);
  }

  guestLoginHttp() {
    const query = this.tGameData.getGuestRequestData();
    // ignores the response if the player has chosen another account meanwhile
    this.#login(query, () => this.tGameData.getGuestRequestData() === query);
  }

  /** Sends the HTTP login. Ignores the response if `isStillWanted` returns false. */
  #login(query: string, isStillWanted = () => true) {
    const events = Ky.KyGameWorld.GetEventComponent();
    this.httpGet(
      `${KyAppDefine.gameInfohttpSvr}svr/login?${query}`,
      (text) => {
        const reply = readReply<LoginReply>(text);
        if (reply?.ret !== 0 || !reply.login_info || !isStillWanted()) return;
        this.tGameData.analyticLoginData(reply as LoginReply);
        KyDomainInfo.SetDomainInfo(reply.login_info.gateAddr);
        events.SendEvent(KyEventType.EVENT_NET_GET_LOGININFO_SUCCESS);
      },
      () => events.SendEvent(KyEventType.EVENT_NET_GET_LOGININFO_FAILED),
    );
  }

  // the start-up requests: each one starts the next

  reqSwitchParameterJson(repFlag = false) {
    this.#hasAnnouncements = false;
    const url = `${KyAppDefine.switchParameterJsonUrl}?${KyTimeUtil.GetLocalMilliseconds()}`;
    this.#startUpGet(url, repFlag, this.reqSwitchParameterJson, (text) => {
      this.httpReqCount = 0;
      if (KyAppDefine.initGameVerifyReleaseInfo(readReply<SwitchFile>(text))) this.getGameFileVersionInfo();
    });
  }

  getGameFileVersionInfo(repFlag = false) {
    const url = `${KyAppDefine.appMainVersionJsonUrl}?${KyTimeUtil.GetLocalMilliseconds()}`;
    this.#startUpGet(url, repFlag, this.getGameFileVersionInfo, (text) => {
      this.httpReqCount = 0;
      const file = readReply<VersionFile>(text);
      if (!file) return;
      KyAppDefine.initGameVersionInfo(file);
      this.getAnnouncementReq();
    });
  }

  getAnnouncementReq(repFlag = false) {
    this.#startUpGet(this.#announcementUrl, repFlag, this.getAnnouncementReq, (text) => {
      if (!this.#readAnnouncements(text)) return;
      this.httpReqCount = 0;
      this.#hasAnnouncements = true;
    });
  }

  /** Requests the announcements again. The response also corrects the game's clock. */
  refreshAnnouncements() {
    const ignore = () => {};
    this.httpGet(this.#announcementUrl, (text) => this.#readAnnouncements(text), ignore);
  }

  get #announcementUrl() {
    const query = queryOf({ pkg_platform: this.tGameData.pkg_platform });
    return `${KyAppDefine.gameInfohttpSvr}api/announcement?${query}`;
  }

  /** Handles a response with announcements. Returns false if the response is an error or unreadable. */
  #readAnnouncements(text: string) {
    const reply = readReply<AnnouncementReply>(text);
    if (reply?.ret !== 0 || !reply.cur_time) return false;
    // sets the clock first, because the listeners check which announcements are valid now
    KyTimeUtil.SetServerTime(reply.cur_time * 1000);
    const { announcements, white_user = false } = reply;
    const list = (announcements ?? []).map((item) => ({ ...EMPTY_ANNOUNCEMENT, ...item }));
    Ky.KyGameWorld.GetEventComponent().SendEvent(KyEventType.EVENT_WEB_NOTICE, list, white_user);
    return true;
  }

  /** Sends a start-up request. If it fails twice, shows a message box with a button that sends it again. */
  #startUpGet(
    url: string,
    isRepeat: boolean,
    ask: (repFlag: boolean) => void,
    onSuccess: (text: string) => void,
  ) {
    const repeat = () => {
      if (!this.#hasAnnouncements) ask.call(this, true);
    };
    if (isRepeat) this.httpReqCount++;
    if (isRepeat && this.httpReqCount > 1) {
      Ky.KyUIWorldShowCommonPopBox('您当前网络不稳定', () => {
        this.httpReqCount = 0;
        repeat();
      });
      return;
    }
    this.httpGet(url, onSuccess, repeat);
  }

  // payments

  async reqWxPay(_uid: unknown, amount: number, orderId: string) {
    this.OrderIdStr = orderId;
    try {
      await platform.pay({
        mode: 'game',
        env: 0,
        offerId: KyAppDefine.paymentOfferId,
        currencyType: 'CNY',
        platform: 'android',
        buyQuantity: amount,
        zoneId: '1',
      });
    } catch (reason) {
      KyGameUtils.FishLog('Net', 'the payment failed or was cancelled', reason);
      return;
    }
    PendingOrders.add(orderId);
    this.sendGamePayReq(orderId);
  }

  sendGamePayReq(orderId: string | null = null) {
    if (orderId) this.OrderIdStr = orderId;
    const order = this.OrderIdStr ?? '';
    this.httpGet(
      this.#confirmationUrl(order),
      (text) => {
        // a public Wi-Fi can respond with its own login page, which is HTML, instead of the server's confirmation
        if (text.trimStart().startsWith('<')) return;
        const refusal = readReply<{ ret: number }>(text)?.ret;
        if (typeof refusal === 'number' && refusal !== 0) {
          KyGameUtils.FishError('Net', `the server refused to confirm the payment: ${refusal}`);
          return;
        }
        if (KyAppDefine.IsHWApk()) platform.changeHwOrderStatus('test');
        PendingOrders.remove(order);
      },
      () => KyGameUtils.FishLog('Net', 'no response to the confirmation of a payment'),
    );
  }

  #confirmationUrl(order: string) {
    const base = `${KyAppDefine.gameInfohttpSvr}/pay/`;
    if (KyAppDefine.IsHWApk() && this.HwOrderInfo) return `${base}huawei?${this.HwOrderInfo}`;
    const path = host.kind === 'wechat' ? 'wechat_midas' : 'wechat_midas_nocheck';
    return `${base}${path}?${queryOf({ Uid: this.tGameData.uid, OrderId: order })}`;
  }

  /** Reports all payments that the server hasn't confirmed yet. Called after each login and reconnect. */
  repeatSendGamePayReq() {
    if (KyAppDefine.IsHWApk()) platform.queryPurchases();
    else for (const orderId of PendingOrders.all()) this.sendGamePayReq(orderId);
  }

  reqRecordGameStateReq(eventType: RecordEventType) {
    const query = `${this.tGameData.getReportRequestData()}&${queryOf({ event_type: eventType })}`;
    const ignore = () => {};
    this.httpGet(`${KyAppDefine.gameInfohttpSvr}api/qvreport?${query}`, ignore, ignore);
  }
}
