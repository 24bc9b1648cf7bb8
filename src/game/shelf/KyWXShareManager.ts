/*
 * Turns a picture name into the address, title and file name of a shared message. Lookups end in
 * `FindConfigByName`, which requests the configuration if there is none and answers at once with
 * what is known. A loaded configuration goes through `SetShareConfigData`, which replaces the
 * module's state and can store a copy; `LoadlocalConfigOnce` brings that copy back.
 */
import { KyModNamS } from '../../framework/data/KyModNamS.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { isBaidu, wechat } from '../../framework/wechat.ts';
import { wire } from '../../network/wire.ts';

/** Configuration of the pictures for shared messages, loaded from the share server. */
export interface ShareConfig {
  /** Pictures by file name. If `gudin` is "true", the picture is never chosen at random. */
  list?: Record<string, { describe: string; gudin: string }>;
  address?: { url: { path: string; default: string } };
}

export interface SharePicture {
  imageurl: string;
  title: string;
  filename: string;
}

const STORAGE_KEY = 'WXSHARE_cfgStorageKey';
const USE_DEFAULT = 'USE_DEFAULT';
const DEFAULT_TITLE = '[有人@你]你skr什么鱼,敢在我面前游来游去!';

/**
 * A function, so that a server address set after this module was loaded still counts. The address
 * must end with a slash.
 */
const folder = () => `${KyAppDefine.shareServerUrl}publicsharepic/fish/`;
const stored = () => Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.LocalStorageData);

let config: ShareConfig | null = null;
let fixed: string[] = [];
let random: string[] = [];
let isStoredRead = false;

/** Chooses the picture and title of shared messages. Not used in the game yet. */
export const KyWXShareManager = {
  RequstShareConfig() {
    if (!wechat() || isBaidu()) return;
    const address = `${folder()}config.json`;
    wire.get(address, (status, text) => {
      // Any other status, or text that can't be decoded, leaves the current configuration
      // untouched.
      const found = status === 200 ? KyGameUtils.JsonDecode<ShareConfig>(text) : null;
      if (!found) {
        KyGameUtils.FishError('Ky', `RequstShareConfig Error${address}`);
        return;
      }
      KyGameUtils.FishLog('Ky', `RequstShareConfig = ${text}`);
      KyWXShareManager.SetShareConfigData(found, true);
    });
  },

  SetShareConfigData(found: ShareConfig, save: boolean) {
    config = found;
    const names = Object.keys(found.list ?? {});
    // Compares with the text "true", so a boolean in the JSON would not mark the picture as fixed.
    fixed = names.filter((name) => found.list?.[name].gudin === 'true');
    random = names.filter((name) => !fixed.includes(name));
    // A configuration that came from storage is passed with `save` false, as it is already there.
    if (save) stored()?.SetGlobalLocalData(STORAGE_KEY, KyGameUtils.JsonEncode(found) ?? '');
  },

  LoadlocalConfigOnce() {
    if (isStoredRead) return;
    // Set before reading, so an absent or unreadable copy isn't looked for again.
    isStoredRead = true;
    const text = stored()?.GetGlobalLocalData(STORAGE_KEY, true);
    const found = text ? KyGameUtils.JsonDecode<ShareConfig>(String(text)) : null;
    if (found) KyWXShareManager.SetShareConfigData(found, false);
  },

  // Without candidates it asks for `USE_DEFAULT`; unless the list has an entry of that name, this
  // leads to a default picture.
  GetRandomShareConfig: () =>
    KyWXShareManager.FindConfigByName(
      random.length > 0 ? random[KyGameUtils.GetRandNum(0, random.length - 1)] : USE_DEFAULT,
    ),

  GetFixedShareConfig: (name: string) => KyWXShareManager.FindConfigByName(name),

  FindConfigByName(name: string): SharePicture {
    // The answer arrives later, so this lookup goes on without it. While `config` is null, the
    // next lookup asks again.
    if (!config) KyWXShareManager.RequstShareConfig();
    const { list, address } = config ?? {};
    // Also covers a loaded configuration that lacks one of the two parts.
    if (!list || !address) {
      return { imageurl: `${folder()}Fish_random_1.png`, title: DEFAULT_TITLE, filename: 'icon.png' };
    }
    const { path, default: usual } = address.url;
    // `Object.hasOwn` keeps inherited names such as `toString` from passing as pictures.
    if (!Object.hasOwn(list, name)) {
      return { imageurl: path + usual, title: DEFAULT_TITLE, filename: usual };
    }
    return { imageurl: path + name, title: list[name].describe, filename: name };
  },
};
