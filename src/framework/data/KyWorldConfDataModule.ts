import { Ky } from '../Ky.ts';
import { EnumClientType, KyAppDefine } from '../KyAppDefine.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { wechat } from '../wechat.ts';
import { KyDataBasicModule } from './KyDataBasicModule.ts';

export interface WechatSystemInformation {
  platform: string;
  brand: string;
  model: string;
  system: string;
}

/** Platform and model of the device. Only the mini-game fills them in; other hosts keep the defaults. */
export class KyWorldConfDataModule extends KyDataBasicModule {
  static override readonly className: string = 'KyWorldConfDataModule';

  strPlat = 'android';
  strDeviceModel = 'PC';
  wxSysInfo: WechatSystemInformation | null = null;

  override onLoad() {
    super.onLoad();
    if (KyAppDefine.nPacketClientType !== EnumClientType.enumClientTypeWebWeChat) return;
    wechat().getSystemInfo({ success: (system) => this.#note(system) });
  }

  #note(system: WechatSystemInformation) {
    this.strPlat = system.platform;
    this.strDeviceModel = system.model.replace(/\s/g, '').toUpperCase();
    this.wxSysInfo = system;
    Ky.KyGameWorld.GetNetWorkComponent().GetNetSender().reqRecordGameStateReq('user_download_start');
    // logged as an error, because the host's log contains only errors and warnings
    const found = `strPlat ${this.strPlat}  strDeviceModel ${this.strDeviceModel}`;
    KyGameUtils.FishError(
      'Ky',
      `KyConfData_getSystemInfo ${found} getSystemInfo ${KyGameUtils.JsonEncode(system)}`,
    );
  }

  GetWechatPlatForm() {
    return this.strPlat;
  }
}
