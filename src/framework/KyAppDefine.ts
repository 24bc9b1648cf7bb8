import { host } from '../engine/index.ts';
import { KyEventType } from './events/KyEventType.ts';
import { Ky } from './Ky.ts';
import { KyUIIDDefine } from './panels/KyUIIDDefine.ts';

/** Kind of build. The web page and the mini-game are both `H5`. */
export enum EnumGameSys {
  H5,
  Native,
  RPK,
  NativeTest,
}

export enum GameType {
  enumGameTypeUnknown = -1,
  /** Used during the login. The hall and the rooms use `enumGameTypeFishingOnline`. */
  enumGameTypeWorld = 1,
  enumGameTypeFishingOnline = 193,
}

export enum EnumClientType {
  enumClientTypeNormal = 1,
  enumClientTypeWebWeChat,
}

export interface ShareCard {
  isOpen: boolean;
  shareId: string;
  /** Address of the picture in the shared message. */
  URL: string;
}

/**
 * Settings from the operator's file. The file has two sets of them: `single` is for builds with an odd
 * `appVersionCodeControl`, `double` for all other builds.
 */
interface SwitchEntry {
  skint_package_order?: number[];
  skint_package_index?: number[];
  newplayer_guide_firecount?: [number, number, number];
  guide_lottery_limit?: number;
  rank_show_num?: number;
  rank_update_space?: number;
  rank_reward_string?: string;
  gameVerifyRelease?: boolean;
  starusers_type_num?: number[];
  starusers_richman_select?: number;
  // server for the mini-game, the Huawei app and the other phone app: 0 is the test server, 1 the public one
  serverIndex?: number;
  serverIndex_huawei?: number;
  serverIndex_app?: number;
}

/** Settings that the operator can change without a new build. */
export interface SwitchFile {
  switchParameter?: {
    single?: SwitchEntry;
    double?: SwitchEntry;
    app_version?: string;
    vip_group_account?: string;
    authenticaState?: number;
  };
  shareCard?: ShareCard[];
}

export interface VersionFile {
  app_version_main?: string;
  app_version_huawei?: string;
}

/** Titles of the cards that players can share, in the order of `shareCard` in the switch file. */
const SHARE_TITLES = [
  '前方空域发现不明敌机，请求支援！！！',
  '超火爆的战机游戏，最高10万倍炮，爆金翻倍，一炮成王者！',
  '一发核弹秒全屏，千倍boss狂爆金，这体验倍爽！',
  '你的好友就差一人就能获得新版战机，快为他助力！',
  '还差5发子弹就能领话费了，请求支援！！！',
  '一不小心就到排行第一了，无敌是多么寂寞！',
];

/** Address of the game's servers. By default, the server from which the page was loaded. */
const server = globalThis.location?.origin ?? '';

class Settings {
  // screen
  designResolutionSize = { width: 750, height: 1334 };
  /** The design size, made wider or higher to fit the proportions of the screen. Set before the first panel opens. */
  fixResolutionSize = { width: 0, height: 0 };
  /** Height that panels of the hall leave free at the top for a notch, in design units. */
  bangsTopValue = 0;

  // where the game runs
  GameSys = EnumGameSys.H5;
  nCurrentGameType = GameType.enumGameTypeUnknown;

  // settings of a build
  /** Where players get the phone app: "HW" is Huawei's store, and "GuanWang" the game's own website. */
  GameChannel = 'HW';
  /** The edition: "MAIN" or "JIFEN". */
  GameAppName = 'MAIN';
  bInnerNet = false;
  /** True to log nothing to the console. */
  bGameModelRelease = false;
  bOpenUpdate = true;
  /** True to let developers choose a server before the login. */
  bDebugChooseNet = false;
  /** True to test waves: rooms ignore the waves of the server, and a debug panel lets developers start any wave. */
  bFrameUseFTP = false;
  /** True to draw the outline of each target's hit area. */
  showFishDrawNode = false;
  /** True if the page runs inside a portal in which the player is already logged in. */
  bH5PlatFrom = false;
  nH5GameDefine = '-ios';

  /** False on weak devices, or if the player has switched effects off. */
  bEffectOpen = true;

  // versions
  nFileVersionCode = 10013;
  /** No code uses this yet. */
  nCurrentGameVersionCode = this.bInnerNet ? 12345 : 10022;
  /** If this number is odd, the settings under `single` apply, otherwise those under `double`. */
  appVersionCodeControl = 4;
  /** No code uses this yet. */
  strAppVersion = '19112520';
  strHotUpdateVersion = '1.0.0';
  app_version: string | null = null;

  // addresses, with a slash at the end if the game appends a path
  strZipDownUrl = `${server}/resource/yxly/res/`;
  switchParameterJsonUrl = `${server}/resource/yxly/file/zadEruve`;
  appMainVersionJsonUrl = `${server}/resource/yxly/file/appMainVersion`;
  gameInfohttpSvr = `${server}/qa/`;
  gameInfoReleasehttpSvrArr = [`${server}/yxly/`, `${server}/yxly/`, `${server}/yxly/`];
  /** Address of a test server. If `bDebugChooseNet` is true, developers choose between this one and `outerTestSvr`. */
  innerTestSvr = `${server}/qa/`;
  outerTestSvr = `${server}/qa/`;
  shareServerUrl = '';
  registrationPageUrl = `${server}/`;

  // customer service
  paymentPictureUrl = `${server}/resource/yxly/file/payment.png`;
  serviceHotline = '400-000-0000';

  // the phone app
  /** Folder of the app's class `AppActivity`, with a slash at the end. */
  activityPath = '';
  serviceChat = { token: '', host: '', secretKey: '', appId: '' };

  // the mini-game
  wxAppid = '';
  adUnitId = '';
  otherMiniGames = ['', '', '', ''];
  paymentOfferId = '';
  /** Login type that the mini-game stores on the device. */
  nWXLoginType = 16;
  // the game doesn't read the next three values yet
  deviceType = 2;
  nADWallVersionCode = 1910;
  strLobbyTag = 'fishwechat0000';
  /** No code uses this yet. */
  nFishGameType = GameType.enumGameTypeFishingOnline;
  nPacketClientType = EnumClientType.enumClientTypeNormal;

  strPlayerAvatar = '';
  strTempPlayerName = '';

  // settings from the file at `switchParameterJsonUrl`
  /**
   * True in the version for the reviewers of app stores. It hides the rankings, the prize exchange and some other
   * features.
   */
  gameVerifyRelease = false;
  /** When players are asked for their real name. 0: at each login, 1: once after opening the game, 2: never. */
  authenticaState = 0;
  vip_group_account = '';
  skint_package_order: number[] | null = null;
  skint_package_index: number[] | null = null;
  nLimitGuideSkill1Num = 50;
  nLimitGuideSkill2Num = 100;
  nLimitGuideGunShotNum = 150;
  nLimitGuideLottery = 10000;
  nHegemonyRankListCount = 20;
  nRankUpdateTime = 20;
  strRoomRankRewardLabel = '';
  starusers_type_num: number[] | null = null;
  starusers_richman_select = 0;
  shareCardsArr: ShareCard[] = [];
  /** Title of each card in `shareCardsArr`. Undefined for cards without a title. */
  shareCardTitlesArr: (string | undefined)[] = [];

  SetGameType(nGameType: GameType) {
    this.nCurrentGameType = nGameType;
  }

  GetGameType() {
    return this.nCurrentGameType;
  }

  IsHWApk() {
    return this.#isPhoneApp() && this.GameChannel === 'HW';
  }

  /** No code calls this yet. */
  ShowAuthorizeLayer(isShowAuthorize: boolean) {
    Ky.KyGameWorld.GetEventComponent().SendEvent(
      KyEventType.EVENT_UI_SHOW_VIEW,
      KyUIIDDefine.FISHING_WORLD_AUTHORIZE_VIEW,
      isShowAuthorize,
    );
  }

  /** No code calls this yet. */
  HideAuthorizeLayer() {
    Ky.KyGameWorld.GetEventComponent().SendEvent(
      KyEventType.EVENT_UI_REMOVE_VIEW,
      KyUIIDDefine.FISHING_WORLD_AUTHORIZE_VIEW,
    );
  }

  /** Applies the operator's settings. Returns false if `file` has no settings for this version. */
  initGameVerifyReleaseInfo(file: SwitchFile | null) {
    const common = file?.switchParameter;
    const entry = this.appVersionCodeControl % 2 === 1 ? common?.single : common?.double;
    if (!common || !entry) return false;

    this.skint_package_order = entry.skint_package_order ?? null;
    this.skint_package_index = entry.skint_package_index ?? null;
    this.app_version = common.app_version ?? this.app_version;
    this.vip_group_account = common.vip_group_account ?? this.vip_group_account;
    this.authenticaState = common.authenticaState ?? this.authenticaState;

    if (entry.newplayer_guide_firecount) {
      [this.nLimitGuideSkill1Num, this.nLimitGuideSkill2Num, this.nLimitGuideGunShotNum] =
        entry.newplayer_guide_firecount;
    }
    this.nLimitGuideLottery = entry.guide_lottery_limit ?? this.nLimitGuideLottery;
    this.nHegemonyRankListCount = entry.rank_show_num ?? this.nHegemonyRankListCount;
    this.nRankUpdateTime = entry.rank_update_space ?? this.nRankUpdateTime;
    this.strRoomRankRewardLabel = entry.rank_reward_string ?? this.strRoomRankRewardLabel;

    this.gameVerifyRelease = entry.gameVerifyRelease ?? false;
    this.starusers_type_num = entry.starusers_type_num ?? null;
    this.starusers_richman_select = entry.starusers_richman_select ?? 0;
    if (file.shareCard) this.#setShareCards(file.shareCard);

    if (host.kind === 'wechat' && entry.serverIndex !== 0) this.#useReleaseServer();
    if (this.#isPhoneApp() && this.#appServerIndex(entry) !== 0) {
      this.#useReleaseServer();
      this.gameVerifyRelease = false;
    }
    return true;
  }

  /** Sets `app_version` to the newest version of the phone app for this `GameChannel`. */
  initGameVersionInfo(file: VersionFile | null) {
    const versions: Record<string, string | undefined> = {
      HW: file?.app_version_huawei,
      GuanWang: file?.app_version_main,
    };
    this.app_version = versions[this.GameChannel] ?? this.app_version;
  }

  #isPhoneApp() {
    return this.GameSys === EnumGameSys.Native || this.GameSys === EnumGameSys.NativeTest;
  }

  #appServerIndex(entry: SwitchEntry) {
    if (this.GameChannel === 'HW') return entry.serverIndex_huawei;
    return this.GameChannel === 'GuanWang' ? entry.serverIndex_app : 0;
  }

  /** Chooses a release server at random. */
  #useReleaseServer() {
    this.gameInfohttpSvr = this.gameInfoReleasehttpSvrArr[Math.round(2 * host.random())];
  }

  #setShareCards(cards: ShareCard[]) {
    const titled = cards.map((card, index) => ({ card, title: SHARE_TITLES[index] }));
    const open = titled.filter(({ card }) => card.isOpen);
    this.shareCardsArr = open.map(({ card }) => card);
    this.shareCardTitlesArr = open.map(({ title }) => title);
  }
}

export const KyAppDefine = new Settings();

// for debugging in the browser's console
Object.assign(globalThis, { KyAppDefine });
