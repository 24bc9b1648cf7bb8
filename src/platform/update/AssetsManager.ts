import { gunzipSync } from 'fflate';
import { host, type PhoneFiles, readFile } from '../../engine/index.ts';
import { isInside, isTrusted, type Manifest, readManifest } from './Manifest.ts';

/** Steps and results of an update. */
export enum UpdateEvent {
  NoLocalManifest,
  ManifestNotDownloaded,
  ManifestNotParsed,
  UpToDate,
  NewVersion,
  Progress,
  /** One file could not be downloaded. The other downloads continue. */
  AssetFailed,
  Failed,
  Finished,
}

export interface UpdateReport {
  code: UpdateEvent;
  /** Number of bytes downloaded so far, out of `total`. */
  done: number;
  total: number;
  message: string;
}

type Compare = (local: string, other: string) => number;
export type Verify = (bytes: Uint8Array, asset: { path: string; md5: string }) => boolean;

const MANIFEST = 'project.manifest';

/** Updates the phone app's files. The game uses the new files only when all of them are downloaded. */
export class AssetsManager {
  onEvent: ((report: UpdateReport) => void) | null = null;
  verify: Verify = () => true;
  mostAtOnce = 4;
  localManifest: Manifest | null = null;
  remoteManifest: Manifest | null = null;

  readonly #files: PhoneFiles;
  readonly #folder: string;
  readonly #compare: Compare;
  /** Paths of the files that are not downloaded yet. */
  #missing: string[] = [];
  #done = 0;
  #total = 0;

  /** `compare` returns a negative number if the second version is newer. */
  constructor(files: PhoneFiles, folder: string, compare: Compare) {
    this.#files = files;
    this.#folder = folder;
    this.#compare = compare;
  }

  get gatheringFolder() {
    return `${this.#folder}_temp/`;
  }

  /** Loads the manifests of the last update and of the installed app, and uses the newer one. */
  loadLocalManifest(packagedPath: string) {
    const [packaged, stored] = [packagedPath, `${this.#folder}/${MANIFEST}`].map((path) =>
      this.#files.exists(path) ? readManifest(this.#files.read(path)) : null,
    );
    const isStoredUsed = stored && (!packaged || this.#compare(packaged.version, stored.version) <= 0);
    this.localManifest = isStoredUsed ? stored : packaged;
  }

  #tell(code: UpdateEvent, message = '') {
    this.onEvent?.({ code, done: this.#done, total: this.#total, message });
  }

  async checkUpdate() {
    if (!this.localManifest) {
      this.#tell(UpdateEvent.NoLocalManifest);
      return;
    }
    const { version, remoteVersionUrl } = this.localManifest;
    this.remoteManifest = await this.#fetchManifest(remoteVersionUrl);
    if (!this.remoteManifest) return;
    const isNewer = this.#compare(version, this.remoteManifest.version) < 0;
    this.#tell(isNewer ? UpdateEvent.NewVersion : UpdateEvent.UpToDate);
  }

  async #fetchManifest(address: string) {
    let text: string;
    try {
      text = await (await this.#fetch(address)).text();
    } catch (error) {
      this.#tell(UpdateEvent.ManifestNotDownloaded, String(error));
      return null;
    }
    const manifest = readManifest(text);
    if (!manifest) this.#tell(UpdateEvent.ManifestNotParsed);
    return manifest;
  }

  async #fetch(address: string, progress?: (done: number) => void) {
    if (!isTrusted(address)) throw new Error(`updates are not allowed from ${address}`);
    // the time in the address keeps the browser from returning a damaged file from its cache
    return readFile(`${address}?${host.now()}`, progress);
  }

  async update() {
    const local = this.localManifest;
    if (!local) {
      this.#tell(UpdateEvent.NoLocalManifest);
      return;
    }
    const remote = await this.#fetchManifest(local.remoteManifestUrl);
    if (!remote) return;
    const isNewer = this.#compare(local.version, remote.version) < 0;
    if (!isNewer || Object.keys(remote.assets).length === 0) {
      // also ignores a newer version that lists no files, because it isn't ready yet
      this.#tell(UpdateEvent.UpToDate);
      return;
    }
    this.remoteManifest = remote;
    this.#files.remove(this.gatheringFolder);
    this.#files.createFolder(this.gatheringFolder);
    const changed = Object.entries(remote.assets).filter(
      ([path, { md5 }]) => local.assets[path]?.md5 !== md5,
    );
    this.#missing = changed.map(([path]) => path);
    this.#total = changed.reduce((sum, [, { size }]) => sum + (size || 0), 0);
    this.#done = 0;
    this.#tell(UpdateEvent.Progress);
    await this.downloadFailedAssets();
  }

  /** Downloads all files that are still missing. Call this again to repeat those that have failed. */
  async downloadFailedAssets() {
    const queue = [...this.#missing];
    const work = async () => {
      for (let path = queue.shift(); path !== undefined; path = queue.shift())
        await this.#downloadAsset(path);
    };
    await Promise.all(Array.from({ length: this.mostAtOnce }, work));
    const isDone = this.#missing.length === 0 && this.#install();
    this.#tell(isDone ? UpdateEvent.Finished : UpdateEvent.Failed);
  }

  async #downloadAsset(path: string) {
    const { packageUrl, assets } = this.remoteManifest as Manifest;
    const { md5, compressed } = assets[path];
    let known = 0;
    const note = (done: number) => {
      this.#done += done - known;
      known = done;
      this.#tell(UpdateEvent.Progress);
    };
    try {
      if (!md5 || !isInside(path)) throw new Error('its path or MD5 is not valid');
      const file = await this.#fetch(packageUrl + path, note);
      const bytes = new Uint8Array(await file.arrayBuffer());
      if (!this.verify(bytes, { path, md5 })) throw new Error('its MD5 is wrong');
      const content = compressed ? gunzipSync(bytes) : bytes;
      if (!this.#files.write(this.gatheringFolder + path, content)) throw new Error('it could not be saved');
      this.#missing.splice(this.#missing.indexOf(path), 1);
    } catch (error) {
      note(0);
      this.#tell(UpdateEvent.AssetFailed, `${path}: ${error}`);
    }
  }

  /** Moves the downloaded files to their final place. The old version stays in use until the manifest is replaced. */
  #install() {
    const remote = this.remoteManifest as Manifest;
    const place = `${this.#folder}/${remote.version}/`;
    const stored = `${this.#folder}/${MANIFEST}`;
    const searchPaths = [place, ...(this.localManifest?.searchPaths ?? []).filter((path) => path !== place)];
    const manifest = { ...remote, searchPaths };
    this.#files.remove(place);
    const isMoved =
      this.#files.rename(this.gatheringFolder, place) &&
      this.#files.write(`${stored}.new`, JSON.stringify(manifest)) &&
      this.#files.rename(`${stored}.new`, stored);
    if (isMoved) this.localManifest = manifest;
    return isMoved;
  }
}
