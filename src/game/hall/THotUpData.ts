import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import {
  audio,
  Component,
  host,
  type Label,
  type ProgressBar,
  phoneShell,
  type SceneNode,
  storage,
} from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { AssetsManager, UpdateEvent, type UpdateReport } from '../../platform/update/AssetsManager.ts';
import { sendEvent } from '../core/sendEvent.ts';

const STORAGE_SUB_PATH = '_update';
const PROJECT_CFG_FILE = 'project.manifest';
const VERSION_CFG_FILE = 'version.manifest';

// keys in the device's storage
const ADDRESS_KEY = 'appHotUpdateUrl';
/**
 * Key of the stored list of folders in which the app looks for its files. `phoneStart.ts` reads this list before the
 * game starts.
 */
const SEARCH_PATHS_KEY = 'HotUpdateSearchPaths';

const MOST_RETRIES = 3;
const MEGABYTE = 1024 * 1024;

/** Updates the phone app before the player signs in. */
export class THotUpData extends Component {
  static override readonly className: string = 'THotUpData';

  // set by the template
  progressLabel!: Label;
  stateLabel!: Label;
  progressBar!: ProgressBar;
  agreeNode!: SceneNode;
  wxLoginNode!: SceneNode;
  /** Path of the update manifest that is part of the installed app. */
  mainfestUrl = PROJECT_CFG_FILE;

  /** Newest version of the app, as the server reports it. Empty if unknown. */
  m_newUpdateFile = '';
  readonly _gameType = 'yxly';
  m_storageManifestUrl = '';
  _am: AssetsManager | null = null;
  /** True while this component checks for an update or downloads one. */
  _updating = false;
  m_canRetry = false;
  m_retryCount = 0;
  nLabelUpdateCounts = 0;
  #status = '';

  override onLoad() {
    this.m_newUpdateFile = KyAppDefine.app_version ?? '';
    this.SetStatusLabelAction('检查更新中');
    this.wxLoginNode.active = false;
  }

  override start() {
    const check = () => {
      this.initUpData();
      this.newAssetMgr();
      this.checkVersionUpdate();
    };
    if (!phoneShell()?.files) this.#signIn();
    else if (!this.m_newUpdateFile) check();
    else {
      const address = `${KyAppDefine.strZipDownUrl}${this.m_newUpdateFile}/${this._gameType}/`;
      this.checkNeedModifyManifest(address, this.mainfestUrl, check);
    }
  }

  get #files() {
    const files = phoneShell()?.files;
    if (!files) throw new Error('the phone app has no file access');
    return files;
  }

  // the address of the updates, which is different for each version of the app

  checkNeedModifyManifest(newAppHotUpdateUrl: string, localManifestPath: string, resultCallback: () => void) {
    if (!storage.get(ADDRESS_KEY)) storage.set(ADDRESS_KEY, `${KyAppDefine.strZipDownUrl}${this._gameType}/`);
    if (storage.get(ADDRESS_KEY) === newAppHotUpdateUrl) resultCallback();
    else this.modifyAppLoadUrlForManifestFile(newAppHotUpdateUrl, localManifestPath, resultCallback);
  }

  /** Changes the address of the updates. Also deletes all earlier downloads. */
  modifyAppLoadUrlForManifestFile(address: string, localManifestPath: string, resultCallback: () => void) {
    const folder = this.genStoragePath();
    try {
      const manifest = JSON.parse(this.#files.read(localManifestPath));
      Object.assign(manifest, {
        packageUrl: address,
        remoteManifestUrl: address + PROJECT_CFG_FILE,
        remoteVersionUrl: address + VERSION_CFG_FILE,
      });
      // removes earlier downloads, because they are older than the files in the app
      this.#files.remove(folder);
      this.#files.createFolder(folder);
      const isStored = this.#files.write(`${folder}/${PROJECT_CFG_FILE}`, JSON.stringify(manifest));
      if (isStored) storage.set(ADDRESS_KEY, address);
    } catch (error) {
      KyGameUtils.FishError('Ky', 'could not write the update manifest:', error);
      this.#endWithoutResult();
      return;
    }
    if (storage.get(SEARCH_PATHS_KEY)) {
      storage.remove(SEARCH_PATHS_KEY);
      phoneShell()?.restart?.();
    } else resultCallback();
  }

  genStoragePath() {
    return `${this.#files.writablePath}${STORAGE_SUB_PATH}/${this._gameType}`;
  }

  // checking for a new version

  initUpData() {
    this.m_storageManifestUrl = this.genStoragePath();
  }

  newAssetMgr() {
    this._am = new AssetsManager(this.#files, this.m_storageManifestUrl, this.versionCompareHandle);
    this._am.verify = (bytes, asset) => bytesToHex(md5(bytes)) === asset.md5.toLowerCase();
    if (host.system === 'android') this._am.mostAtOnce = 2;
  }

  /** Returns a negative number if `versionB` is newer. Version 1.2.0 counts as newer than 1.2. */
  versionCompareHandle = (versionA: string, versionB: string) => {
    storage.set(`version-${this._gameType}`, versionA);
    const [ours, theirs] = [versionA.split('.'), versionB.split('.')];
    for (const [place, part] of ours.entries()) {
      const difference = Number.parseInt(part, 10) - Number.parseInt(theirs[place] || '0', 10);
      if (difference !== 0) return difference;
    }
    return theirs.length > ours.length ? -1 : 0;
  };

  checkVersionUpdate() {
    if (this._updating || !this._am) return;
    this._am.loadLocalManifest(this.mainfestUrl);
    const used = storage.get(SEARCH_PATHS_KEY) ?? '';
    const isUnused = (path: string) => !used.includes(JSON.stringify(path));
    if (this._am.localManifest?.searchPaths.some(isUnused)) {
      // an update was already downloaded, but the app doesn't use it yet
      this.#restart();
      return;
    }
    this._am.onEvent = (report) => this.checkEventListenerCb(report);
    this._updating = true;
    this._am.checkUpdate();
  }

  #stopListening() {
    if (this._am) this._am.onEvent = null;
    this._updating = false;
  }

  checkEventListenerCb({ code }: UpdateReport) {
    this.#stopListening();
    if (code === UpdateEvent.UpToDate) {
      this.#signIn();
    } else if (code === UpdateEvent.NewVersion) {
      KyAppDefine.strHotUpdateVersion = this._am?.remoteManifest?.version ?? '';
      this.startVerionUpdate();
    } else this.#endWithoutResult();
  }

  #signIn() {
    this.unschedule(this.#moveDots);
    this.stateLabel.node.active = false;
    this.#showProgress(false);
    this.agreeNode.active = !KyAppDefine.IsHWApk();
    this.wxLoginNode.active = !KyAppDefine.IsHWApk();
    sendEvent(KyEventType.EVENT_START_NATIVE_LOGIN);
    Ky.KyGameWorld.GetGameComponent().GetLoginManager().CheckAndAutoLogin();
    KyAppDefine.strHotUpdateVersion = this._am?.localManifest?.version ?? KyAppDefine.strHotUpdateVersion;
  }

  // the download

  startVerionUpdate() {
    if (this._updating || !this._am) return;
    this._am.onEvent = (report) => this.updateEventListenerCb(report);
    this.unschedule(this.#moveDots);
    const version = KyAppDefine.strHotUpdateVersion;
    this.stateLabel.node.active = true;
    this.stateLabel.text = `正在为您下载V${version} 更新包,如遇到问题请联系客服`;
    this.#showProgress(true);
    this._updating = true;
    this._am.update();
  }

  #showProgress(isShown: boolean) {
    this.progressBar.node.active = isShown;
    this.progressLabel.node.active = isShown;
  }

  updateEventListenerCb({ code, done, total, message }: UpdateReport) {
    switch (code) {
      case UpdateEvent.Progress:
        this.progressBar.progress = total > 0 ? Math.round((1000 * done) / total) / 1000 : 0;
        this.progressLabel.text = `${this.GetFileSizeByBytes(done)}/${this.GetFileSizeByBytes(total)}`;
        break;
      case UpdateEvent.AssetFailed:
        KyGameUtils.FishError('Ky', 'could not download a file of the update:', message);
        break;
      case UpdateEvent.Failed:
        this._updating = false;
        this.m_canRetry = true;
        this.retry();
        break;
      case UpdateEvent.Finished:
        this.#stopListening();
        this.#restart();
        break;
      default:
        this.#stopListening();
        this.#endWithoutResult();
    }
  }

  /** Offers to continue a failed download, at most `MOST_RETRIES` times in total. */
  retry() {
    if (this._updating || !this.m_canRetry || this.m_retryCount >= MOST_RETRIES) {
      if (host.system === 'ios' && this._am) this.#files.remove(this._am.gatheringFolder);
      this.#endWithoutResult();
      return;
    }
    Ky.KyUIWorldShowCommonPopBox('由于网络波动,与服务器断开\n连接,点击尝试继续下载', () => {
      this.m_canRetry = false;
      this.m_retryCount++;
      this._am?.downloadFailedAssets();
    });
  }

  /** Called when the update has failed. Offers to restart the app or to play with the installed version. */
  #endWithoutResult() {
    Ky.KyUIWorldShowCommonPopBox(
      '当前网络不稳定，更新失败！',
      () => phoneShell()?.restart?.(),
      () => this.#signIn(),
      null,
      '确定',
      '取消',
    );
  }

  #restart() {
    const files = this.#files;
    const searchPaths = [...(this._am?.localManifest?.searchPaths ?? []), ...files.searchPaths];
    if (!storage.set(SEARCH_PATHS_KEY, JSON.stringify(searchPaths))) {
      // The search paths could not be stored, so a restarted app would download the same update again.
      this.#endWithoutResult();
      return;
    }
    files.searchPaths = searchPaths;
    audio.stopMusic();
    audio.stopEffects();
    phoneShell()?.restart?.();
  }

  // texts

  /** Shows a text, followed by one, two or three dots in turn. */
  SetStatusLabelAction(strLabel: string) {
    this.#status = strLabel;
    this.nLabelUpdateCounts = 0;
    this.stateLabel.node.active = true;
    this.stateLabel.text = `${strLabel}。`;
    this.schedule(this.#moveDots, 0.5);
  }

  #moveDots = () => {
    this.nLabelUpdateCounts = (this.nLabelUpdateCounts + 1) % 3;
    this.stateLabel.text = this.#status + '。'.repeat(this.nLabelUpdateCounts + 1);
  };

  GetFileSizeByBytes(nBytes: number) {
    return nBytes < MEGABYTE ? `${(nBytes / 1024).toFixed(1)}KB` : `${(nBytes / MEGABYTE).toFixed(1)}MB`;
  }
}
