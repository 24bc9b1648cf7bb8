import { loader } from '../engine/index.ts';
import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { wechat } from '../framework/wechat.ts';
import { isInPack } from './isInPack.ts';

/** Milliseconds until a failed download is repeated. */
const RETRY_DELAY = 2000;

const files = () => wechat().getFileSystemManager();
const folder = () => `${wechat().env.USER_DATA_PATH}/res`;
const marker = () => `${folder()}/version.txt`;

// The functions below wrap functions of the host in promises.

/** Returns the words of `version.txt`: the version, and "ok" if all files are unpacked. Empty if there is no file. */
const readMarker = () =>
  new Promise<string[]>((resolve) =>
    files().readFile({
      filePath: marker(),
      encoding: 'utf8',
      success: ({ data }) => resolve(data.split(' ')),
      fail: () => resolve([]),
    }),
  );

const download = (url: string) =>
  new Promise<string>((success, fail) => {
    const task = wechat().downloadFile({
      url,
      header: { 'Content-Type': 'application/x-zip-compressed' },
      success: ({ tempFilePath }) => success(tempFilePath),
      fail,
    });
    task?.onProgressUpdate?.(({ progress, totalBytesWritten, totalBytesExpectedToWrite }) =>
      Ky.notification.emit('GLOBAL_RES_DOWNLOAD_WX', {
        fProgress: progress,
        nBytesWritten: totalBytesWritten,
        nBytesExpectedToWrite: totalBytesExpectedToWrite,
      }),
    );
  });

const entriesOf = (dirPath: string) =>
  new Promise<string[]>((resolve) =>
    files().readdir({ dirPath, success: (answer) => resolve(answer.files), fail: () => resolve([]) }),
  );

const kindOf = (path: string) =>
  new Promise<'folder' | 'file' | 'unknown'>((resolve) =>
    files().stat({
      path,
      success: ({ stats }) => resolve(stats.isDirectory() ? 'folder' : 'file'),
      fail: () => resolve('unknown'),
    }),
  );

const remove = (filePath: string) =>
  new Promise((success, fail) => files().unlink({ filePath, success, fail }));

const unzip = (zipFilePath: string) =>
  new Promise((success, fail) =>
    files().unzip({ zipFilePath, targetPath: wechat().env.USER_DATA_PATH, success, fail }),
  );

/** Deletes all files in a folder and its subfolders, but not the folders. Rejects if a file can't be deleted. */
async function deleteFiles(path: string): Promise<void> {
  const entries = await entriesOf(path);
  await Promise.all(
    entries.map(async (name) => {
      const entry = `${path}/${name}`;
      const kind = await kindOf(entry);
      if (kind === 'folder') await deleteFiles(entry);
      if (kind === 'file') await remove(entry);
      Ky.notification.emit('GLOBAL_RES_UPDATE');
    }),
  );
}

/**
 * Downloads the resources that don't fit into the mini-game's own package. Logs each step with `FishError`, because
 * operators can't read the lines of `FishLog`.
 */
export const resourcePack = {
  /** Number of downloads since the start of the game. */
  nDownResTimes: 0,
  /** How often the game repeats a failed download before it gives up. */
  nMaxDownResTimes: 3,

  async PrepareWXRes() {
    KyGameUtils.FishError('Platform', `resources needed: ${KyAppDefine.nFileVersionCode}`);
    if (await resourcePack.CheckWxFileVersion(KyAppDefine.nFileVersionCode)) {
      resourcePack.EnterGameScene();
      return;
    }
    resourcePack.DownRes();
    Ky.KyGameWorld.ShowDownLoadLoading();
    Ky.KyGameWorld.HideWhiteLayer();
  },

  async CheckWxFileVersion(versionCode: number) {
    const [version, state] = await readMarker();
    const isComplete = Number(version) === versionCode && state === 'ok';
    if (!isComplete) KyGameUtils.FishError('Platform', `resources on the device: ${version} ${state}`);
    return isComplete;
  },

  async DownRes() {
    const { nDownResTimes, nMaxDownResTimes } = resourcePack;
    resourcePack.nDownResTimes++;
    if (nDownResTimes > nMaxDownResTimes) {
      Ky.notification.emit('GLOBAL_RES_DOWN_FAIL');
      return;
    }
    const version = KyAppDefine.nFileVersionCode;
    const address = `${KyAppDefine.strZipDownUrl}${version}/res.zip`;
    KyGameUtils.FishError('Platform', `download ${nDownResTimes} of ${address}`);
    Ky.notification.emit('GLOBAL_RES_MODE', 'DOWN');
    try {
      await resourcePack.DownloadAndVerifyUnzipRes(address, version);
    } catch (error) {
      KyGameUtils.FishError('Platform', 'the download of the resources failed', error);
      setTimeout(resourcePack.DownRes, RETRY_DELAY);
      return;
    }
    resourcePack.PrepareWXRes();
  },

  /** Downloads and unpacks the resources, and checks their version. Rejects if one of these steps fails. */
  async DownloadAndVerifyUnzipRes(zipFile: string, versionCode: number) {
    const archive = await download(zipFile);
    Ky.notification.emit('GLOBAL_RES_UNZIP');
    await deleteFiles(folder());
    await unzip(archive);
    Ky.KyGameWorld.GetNetWorkComponent().GetNetSender().reqRecordGameStateReq('user_download_finish');
    const [version] = await readMarker();
    if (Number(version) !== versionCode) throw new Error(`the archive contains version ${version}`);
    files().writeFileSync(marker(), `${versionCode} ok`, 'utf8');
  },

  EnterGameScene() {
    loader.readFrom(`${folder()}/`, isInPack);
    Ky.KyGameWorld.StartLoadGameScene();
  },
};
