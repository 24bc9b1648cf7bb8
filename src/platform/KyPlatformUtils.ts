import { host, storage } from '../engine/index.ts';
import { Ky } from '../framework/Ky.ts';
import { EnumGameSys, KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { KyBasePlatform } from './KyBasePlatform.ts';
import { KyLocalPlatform } from './KyLocalPlatform.ts';
import { KyPlatformWeb } from './KyPlatformWeb.ts';
import { TsBridgeLogic } from './TsBridgeLogic.ts';
import { wechat } from './wechat.ts';

/** Read straight from the device: the settings' own module comes later. */
const EFFECTS_KEY = 'Ky_Global_FISHING_LOCAL_DATA_KEY_ENABLE_SHAKE';

/** "Android 7.0" has its number there. */
const SYSTEM_VERSION_START = 8;

let adapter = new KyBasePlatform();

const numbersOf = (version: string) => version.split('.').map((part) => Number.parseInt(part, 10) || 0);

/** The one way to whoever hosts the game. */
export const KyPlatformUtils = {
  /** False on a web page, where the player logs in on a panel; elsewhere the host knows him. */
  IsPlatform: true,

  /** The first thing at start-up: the components ask for what is set here. */
  InitPlatfrom() {
    const effects = storage.get(EFFECTS_KEY);
    if (effects) KyAppDefine.bEffectOpen = Boolean(Number.parseInt(effects, 10));

    const isApp = KyAppDefine.GameSys === EnumGameSys.Native;
    KyPlatformUtils.IsPlatform = isApp || host.kind === 'wechat';
    if (isApp) adapter = new KyLocalPlatform();
    else adapter = KyPlatformUtils.IsPlatform ? new KyBasePlatform() : new KyPlatformWeb();
    adapter.InitOnePlatform();
    KyGameUtils.collectGarbage = KyPlatformUtils.GarbageCollect;
  },

  // answered by the platform

  Login: () => adapter.Login(),
  CheckHasAuthorize: () => adapter.CheckHasAuthorize(),
  OnAuthorized: (res: unknown) => adapter.OnAuthorized(res),
  Share: (shareType?: string) => adapter.Share(shareType),
  Buy: (buyData: unknown, payType: number) => adapter.Buy(buyData, payType),
  PlayAdVideo: () => adapter.PlayAdVideo(),
  OpenServerCenter: () => adapter.OpenServerCenter(),
  JumpToMiniProgram: (strAppid: string) => adapter.JumpToMiniProgram(strAppid),
  ChangeApp: (index: number) => adapter.ChangeApp(index),
  GarbageCollect: () => adapter.GarbageCollect(),
  ExitGame: () => adapter.ExitGame(),
  GetTDString: () => adapter.GetTDString(),
  IsADRewardShow: () => adapter.IsADRewardShow(),
  IsTKPShow: () => adapter.IsTKPShow(),
  IsConnectServiceShow: () => adapter.IsConnectServiceShow(),
  IsShowConnectServiceBtn: () => adapter.IsShowConnectServiceBtn(),
  IsWelfareMoneyBtnShow: () => adapter.IsWelfareMoneyBtnShow(),
  IsShareBtnShow: () => adapter.IsShareBtnShow(),
  IsSignCanGetDoubleRewards: () => adapter.IsSignCanGetDoubleRewards(),
  HasInviteGift: () => adapter.HasInviteGift(),
  CheckADCanPlay: () => adapter.CheckADCanPlay(),

  /** Never on a phone, not even in its browser. */
  IsInvitationShow: () => host.system === 'other' && adapter.IsInvitationShow(),

  SetClipboard(text: string) {
    if (host.kind === 'app') TsBridgeLogic.copyData(text);
    else adapter.SetClipboard(text);
  },

  // the mini-game's resource pack

  /** The pack is not apart from the page yet: nothing has to be fetched. */
  PrepareWXRes() {
    Ky.KyGameWorld.StartLoadGameScene();
  },

  /** Tells the player why the mini-game can't go on, then leaves it. */
  LeaveAfter(title: string, content: string) {
    wechat().showModal({ title, content, complete: () => wechat().exitMiniProgram() });
  },

  // versions

  /** Above 0 when the first is newer, 0 when they are the same. */
  CompareVersion(first: string, second: string) {
    const theirs = numbersOf(second);
    const ours = numbersOf(first);
    for (let place = 0; place < Math.max(ours.length, theirs.length); place++) {
      const difference = (ours[place] ?? 0) - (theirs[place] ?? 0);
      if (difference !== 0) return difference;
    }
    return 0;
  },

  /** Of texts such as "Android 7.0". */
  CompareSystemVersion(first: string, second: string): number {
    return KyPlatformUtils.CompareVersion(
      first.slice(SYSTEM_VERSION_START),
      second.slice(SYSTEM_VERSION_START),
    );
  },
};
