import { after, type Progress } from '../../engine/index.ts';
import { KyEventType } from '../events/KyEventType.ts';
import { Ky } from '../Ky.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { RETRY_SECONDS } from './insist.ts';

export enum LoadStatus {
  Unload,
  Loading,
  Loaded,
  Failed,
}

const STALLED_SECONDS = 10;
const MAX_TRIES = 9999999;

/** A resource that counts its users. If its download fails or makes no progress, it starts again. */
export abstract class KyResource<Asset = unknown> {
  nRefCounts = 0;
  nResStatus = LoadStatus.Unload;
  /** Number of failed tries since the download last made progress. */
  nTryCounts = 0;
  /** Seconds since the last progress. */
  nLoadTime = 0;

  #completed = 0;
  #attempt = 0;

  constructor(
    readonly strKind: string,
    readonly strPath: string,
  ) {}

  protected abstract fetch(progress: Progress): Promise<Asset>;
  protected abstract store(asset: Asset): void;
  protected abstract unload(): void;

  /** Starts or restarts loading. Always returns before the resource is loaded. */
  LoadFile() {
    const attempt = ++this.#attempt;
    const isCurrent = () => attempt === this.#attempt && this.IsLoading();
    this.nResStatus = LoadStatus.Loading;
    this.#completed = 0;
    this.fetch((completed) => this.#progressed(completed)).then(
      (asset) => this.#finish(asset),
      (error) => {
        if (!isCurrent()) return;
        const what = `这个${this.strKind}资源加载失败${this.strPath}2秒后重试`;
        KyGameUtils.FishError('Ky', `${what} 重试次数=${this.nTryCounts}`, error);
        this.nTryCounts++;
        this.nLoadTime = 0;
        after(RETRY_SECONDS, () => {
          if (!isCurrent()) return;
          if (this.GetReference() > 0) this.LoadFile();
          else this.nResStatus = LoadStatus.Unload;
        });
      },
    );
  }

  #progressed(completed: number) {
    if (completed === this.#completed) return;
    this.#completed = completed;
    this.ResetTryCounts();
  }

  #finish(asset: Asset) {
    this.nResStatus = LoadStatus.Loaded;
    this.ResetTryCounts();
    this.store(asset);
    Ky.KyGameWorld.GetEventComponent().SendEvent(KyEventType.EVENT_DATA_ONERESOURCE_FINISH, this);
  }

  ReleaseRes() {
    this.unload();
    this.nResStatus = LoadStatus.Unload;
  }

  GetResourceStatus() {
    return this.nResStatus;
  }

  IsLoaded() {
    return this.nResStatus === LoadStatus.Loaded;
  }

  IsLoading() {
    return this.nResStatus === LoadStatus.Loading;
  }

  AddReference() {
    this.nRefCounts++;
  }

  ReduceRefrence() {
    this.nRefCounts = Math.max(this.nRefCounts - 1, 0);
  }

  GetReference() {
    return this.nRefCounts;
  }

  ResetTryCounts() {
    this.nTryCounts = 0;
    this.nLoadTime = 0;
  }

  /** Repeats a request that makes no progress. */
  OnUpdate(dt: number) {
    if (!this.IsLoading()) return;
    this.nLoadTime += dt;
    if (this.nLoadTime < STALLED_SECONDS) return;
    if (this.nTryCounts >= MAX_TRIES) {
      this.nResStatus = LoadStatus.Failed;
      KyResource.giveUp();
      return;
    }
    KyGameUtils.FishError(
      'Ky',
      `这个资源加载失败,再次加载GetResourceName= ${this.strPath}  重试次数= ${this.nTryCounts}`,
    );
    this.nTryCounts++;
    this.nLoadTime = 0;
    this.LoadFile();
  }

  /** Called if a file doesn't load, even after retries. Returns to the login. The mini-game replaces this function. */
  static giveUp = () => {
    Ky.KyGameWorld.GetEventComponent().SendEvent(
      KyEventType.EVENT_SCENE_CHANGEPROCEDURE,
      'DuDoreingSceneProcedureDefine.PROCEDURE_READYLEAVEFISHING',
    );
  };
}
