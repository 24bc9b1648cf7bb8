import { KyDataBasicModule } from './KyDataBasicModule.ts';

/** What the mini-game's host says of the device. */
export interface WechatSystemInformation {
  platform: string;
  brand: string;
  model: string;
  system: string;
}

/** The device on which the mini-game runs; elsewhere the values stay as they are here. */
export class KyWorldConfDataModule extends KyDataBasicModule {
  static override readonly className: string = 'KyWorldConfDataModule';

  strPlat = 'android';
  strDeviceModel = 'PC';
  wxSysInfo: WechatSystemInformation | null = null;

  GetWechatPlatForm() {
    return this.strPlat;
  }
}
