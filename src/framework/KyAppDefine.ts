import { host } from '../engine/index.ts';
import { KyEventType } from './events/KyEventType.ts';
import { Ky } from './Ky.ts';
import { KyUIIDDefine } from './panels/KyUIIDDefine.ts';

/** Run mode. The web page and the mini-game are both `H5`. */
export enum EnumGameSys {
  H5,
  Native,
  RPK,
  NativeTest,
}

export enum GameType {
  enumGameTypeUnknown = -1,
  /** The hall, and the login before it. */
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
  /** Address of the picture. */
  URL: string;
}

/** One of the two sets of values in the switch file. */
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
  // not 0, or missing: play on a release server
  serverIndex?: number;
  serverIndex_huawei?: number;
  serverIndex_app?: number;
}

/** Switches that the operator can set without a new build. */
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

/** Titles of the share cards, by the card's place in the switch file. */
const SHARE_TITLES = [
  '前方空域发现不明敌机，请求支援！！！',
  '超火爆的战机游戏，最高10万倍炮，爆金翻倍，一炮成王者！',
  '一发核弹秒全屏，千倍boss狂爆金，这体验倍爽！',
  '你的好友就差一人就能获得新版战机，快为他助力！',
  '还差5发子弹就能领话费了，请求支援！！！',
  '一不小心就到排行第一了，无敌是多么寂寞！',
];

/** Where the game's servers answer: by default where the page came from. */
const server = globalThis.location?.origin ?? '';

class Settings {
  // screen
  designResolutionSize = { width: 750, height: 1334 };
  /** The design size fitted to the screen; set before the first panel. */
  fixResolutionSize = { width: 0, height: 0 };
  /** Room that hall panels leave clear at the top for a notch. */
  bangsTopValue = 0;

  // where we run
  GameSys = EnumGameSys.H5;
  nCurrentGameType = GameType.enumGameTypeUnknown;

  // chosen for a build
  /** The phone app's shop: "HW" or "GuanWang". */
  GameChannel = 'HW';
  /** The edition: "MAIN" or "JIFEN". */
  GameAppName = 'MAIN';
  bInnerNet = false;
  /** Silences the log on the console. */
  bGameModelRelease = false;
  bOpenUpdate = true;
  /** Asks for the server to play on before the login. */
  bDebugChooseNet = false;
  /** Takes tracks and tables from an internal server. */
  bFrameUseFTP = false;
  /** Draws the outlines against which hits are tested. */
  showFishDrawNode = false;
  /** The page runs inside a portal that has logged the player in. */
  bH5PlatFrom = false;
  nH5GameDefine = '-ios';

  /** Effects on; off for weak devices, or by the player's choice. */
  bEffectOpen = true;

  // versions
  nFileVersionCode = 10013;
  nCurrentGameVersionCode = this.bInnerNet ? 12345 : 10022;
  /** Odd or even picks the entry of the switch file. */
  appVersionCodeControl = 4;
  strAppVersion = '19112520';
  strHotUpdateVersion = '1.0.0';
  app_version: string | null = null;

  // addresses; every base ends in a slash
  strZipDownUrl = `${server}/resource/yxly/res/`;
  switchParameterJsonUrl = `${server}/resource/yxly/file/zadEruve`;
  appMainVersionJsonUrl = `${server}/resource/yxly/file/appMainVersion`;
  gameInfohttpSvr = `${server}/qa/`;
  gameInfoReleasehttpSvrArr = [`${server}/yxly/`, `${server}/yxly/`, `${server}/yxly/`];
  /** Between these two developers choose. */
  innerTestSvr = `${server}/qa/`;
  outerTestSvr = `${server}/qa/`;
  /** Has pictures for shared messages; ends in a slash. */
  shareServerUrl = '';
  /** Where a player who logs in by a code can register. */
  registrationPageUrl = `${server}/`;

  /** On the card with which the customer service asks for a payment. */
  paymentPictureUrl = `${server}/resource/yxly/file/payment.png`;

  /** The telephone of the customer service. */
  serviceHotline = '400-000-0000';

  // the phone app's own code
  /** Where its main activity lies; ends in a slash. */
  activityPath = '';
  /** The account with the service that runs its customer chat. */
  serviceChat = { token: '', host: '', secretKey: '', appId: '' };

  // told to the server at the login
  wxAppid = '';
  /** The mini-game's rewarded video. */
  adUnitId = '';
  /** Other mini-games to which the player can go over. */
  otherMiniGames = ['', '', '', ''];
  /** The game's account with the mini-game's payment service. */
  paymentOfferId = '';
  nWXLoginType = 16;
  deviceType = 2;
  nADWallVersionCode = 1910;
  strLobbyTag = 'fishwechat0000';
  nFishGameType = GameType.enumGameTypeFishingOnline;
  nPacketClientType = EnumClientType.enumClientTypeNormal;

  // the player as the mini-game's host knows him
  strPlayerAvatar = '';
  strTempPlayerName = '';

  // set by the switch file
  /** The build that a shop's reviewers see: without ranking, exchange and the like. */
  gameVerifyRelease = false;
  /** Real name: 0 asked for at each login, 1 once a run, 2 never. */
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
  /** By the same positions; a card far down in the file has no title. */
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

  ShowAuthorizeLayer(isShowAuthorize: boolean) {
    Ky.KyGameWorld.GetEventComponent().SendEvent(
      KyEventType.EVENT_UI_SHOW_VIEW,
      KyUIIDDefine.FISHING_WORLD_AUTHORIZE_VIEW,
      isShowAuthorize,
    );
  }

  HideAuthorizeLayer() {
    Ky.KyGameWorld.GetEventComponent().SendEvent(
      KyEventType.EVENT_UI_REMOVE_VIEW,
      KyUIIDDefine.FISHING_WORLD_AUTHORIZE_VIEW,
    );
  }

  /** False when the file lacks what it must have; nothing is changed then. */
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

  /** The version of the phone app for the shop it came from. */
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

  /** The second of the three servers gets half of the players. */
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

// for a look from the console
Object.assign(globalThis, { KyAppDefine });
