import { host, storage } from '../engine/index.ts';
import { EnumGameSys, KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { CompareSystemVersion, CompareVersion } from './compareVersions.ts';
import { KyBasePlatform } from './KyBasePlatform.ts';
import { KyLocalPlatform } from './KyLocalPlatform.ts';
import { KyPlatformWeb } from './KyPlatformWeb.ts';
import { KyPlatformWechat } from './KyPlatformWechat.ts';
import { resourcePack } from './resourcePack.ts';
import { TsBridgeLogic } from './TsBridgeLogic.ts';
import { EFFECTS_KEY } from './wechatDevice.ts';

let adapter = new KyBasePlatform();

/** Calls the functions of the host: web page, mini-game or phone app. */
export const KyPlatformUtils = {
  /** False if the game runs on a web page. */
  IsPlatform: true,

  /**
   * Chooses the adapter for the host, and changes settings in `KyAppDefine`. Call this before components are created,
   * because they read these settings.
   */
  InitPlatfrom() {
    const effects = storage.get(EFFECTS_KEY);
    if (effects) KyAppDefine.bEffectOpen = Boolean(Number.parseInt(effects, 10));

    const isApp = KyAppDefine.GameSys === EnumGameSys.Native;
    KyPlatformUtils.IsPlatform = isApp || host.kind === 'wechat';
    if (isApp) adapter = new KyLocalPlatform();
    else adapter = KyPlatformUtils.IsPlatform ? new KyPlatformWechat() : new KyPlatformWeb();
    adapter.InitOnePlatform();
    KyGameUtils.collectGarbage = KyPlatformUtils.GarbageCollect;
  },

  // functions of the adapter; many of them are not called yet

  Login: () => adapter.Login(),
  EndLogins: () => adapter.EndLogins(),
  ShowLoginFailure: (reason: string, logIn: () => void) => adapter.ShowLoginFailure(reason, logIn),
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

  /** True if the game offers invitations. No code calls this yet. */
  IsInvitationShow: () => host.system === 'other' && adapter.IsInvitationShow(),

  SetClipboard(text: string) {
    if (host.kind === 'app') TsBridgeLogic.copyData(text);
    else adapter.SetClipboard(text);
  },

  // the mini-game's resource pack

  PrepareWXRes: () => resourcePack.PrepareWXRes(),

  LeaveAfter: (title: string, content: string) => adapter.LeaveAfter(title, content),

  // functions that compare versions; not called through this object yet

  CompareVersion,
  CompareSystemVersion,
};
