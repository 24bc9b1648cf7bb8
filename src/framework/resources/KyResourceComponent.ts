import { attempt, findTemplate, loader, type Template } from '../../engine/index.ts';
import { KyEventType } from '../events/KyEventType.ts';
import { Ky } from '../Ky.ts';
import { KyComponent } from '../KyComponent.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { KyUIFactory } from '../panels/KyUIFactory.ts';
import type { KyUIIDDefine } from '../panels/KyUIIDDefine.ts';
import { DuDoreingRoomScriptsResource } from './DuDoreingRoomScriptsResource.ts';
import { insist } from './insist.ts';
import { KyAnimationClipRes } from './KyAnimationClipRes.ts';
import { KyLoadBatch } from './KyLoadBatch.ts';
import { KyPlistRes } from './KyPlistRes.ts';
import { KyPrefabRes } from './KyPrefabRes.ts';
import { type KyResource, LoadStatus } from './KyResource.ts';

/** A template in `KyPrefabConfig.json`. All paths are relative to `resources/`. */
interface PrefabConfig {
  prefabPath: string;
  plistArr?: string[];
  animationClipArr?: string[];
}

const distinct = (paths: readonly string[]) => [...new Set(paths)].filter(Boolean);

export type PrefabCallback = (prefab: Template) => void;

/**
 * Loads templates, with the atlases and clips that they need. Can also load a group of atlases without a template.
 * Releases all of them when they are no longer used.
 *
 * When the player changes between hall and rooms, request the new resources first, then release the old ones, then call
 * `StartLoadLoadingViewRes`. This way, shared resources stay loaded.
 */
export class KyResourceComponent extends KyComponent {
  static override readonly className: string = 'KyResourceComponent';

  /** Templates by their name in the configuration. */
  readonly mapPrefabRes = new Map<string, KyPrefabRes>();
  readonly mapPlistRes = new Map<string, KyPlistRes>();
  readonly mapAnimationRes = new Map<string, KyAnimationClipRes>();
  /** The atlases of each group in `KyPlistConfig.json`. */
  readonly mapPlistModuleRes = new Map<string, readonly KyPlistRes[]>();
  /** The callbacks that wait for each template. */
  readonly mapResourceContainer = new Map<KyPrefabRes, PrefabCallback[]>();
  readonly batch = new KyLoadBatch();
  #configFiles = 0;

  InitResourceComponent() {
    this.#loadJson(['config/KyPrefabConfig'], 'LoadPrefabFromConfig!!!! ', ([config]) =>
      this.#readTemplates(config as Record<string, PrefabConfig>),
    );
    this.#loadJson(['config/KyPlistConfig'], 'PreLoadPlistConfig!!!! ', ([config]) =>
      this.#readGroups(config as Record<string, { pathArr: string[] }>),
    );
    const events = Ky.KyGameWorld.GetEventComponent();
    events.AddListener(
      this.HandleOneResourceFinish,
      KyEventType.EVENT_DATA_ONERESOURCE_FINISH,
      'KyResourceComponent_HandleOneResourceFinish',
      this,
    );
    events.AddListener(
      this.HandleReconnectStart,
      KyEventType.EVENT_LOGIC_RECONNECT_START,
      'KyResourceComponent_HandleReconnectSuccess3',
      this,
    );
  }

  #readTemplates(config: Record<string, PrefabConfig>) {
    for (const [name, { prefabPath, plistArr = [], animationClipArr = [] }] of Object.entries(config)) {
      const template = findTemplate(prefabPath);
      if (!template) continue;
      const atlases = distinct([...plistArr, ...(template.atlases ?? [])]).map((path) => this.#atlas(path));
      const clips = distinct(animationClipArr).map((path) => this.#clip(path));
      this.mapPrefabRes.set(name, new KyPrefabRes(template, prefabPath, atlases, clips));
    }
    this.#configFiles++;
  }

  #readGroups(config: Record<string, { pathArr: string[] }>) {
    for (const [name, { pathArr }] of Object.entries(config)) {
      this.mapPlistModuleRes.set(
        name,
        pathArr.map((path) => this.#atlas(path)),
      );
    }
    this.#configFiles++;
  }

  #atlas(path: string) {
    const atlas = this.mapPlistRes.get(path) ?? new KyPlistRes(path);
    this.mapPlistRes.set(path, atlas);
    return atlas;
  }

  #clip(path: string) {
    const clip = this.mapAnimationRes.get(path) ?? new KyAnimationClipRes(path);
    this.mapAnimationRes.set(path, clip);
    return clip;
  }

  /** Returns the number of configuration files that were read. Panels can open when this number is 2. */
  GetPrefabConfigLoadNum() {
    return this.#configFiles;
  }

  LoadPermanently(strPlistPath: string): Promise<void> {
    const atlas = this.#atlas(strPlistPath);
    atlas.AddReference();
    atlas.LoadFile();
    return new Promise((resolve) => {
      const watch = (passed: number) => {
        atlas.OnUpdate(passed);
        if (!atlas.IsLoaded()) return;
        this.unschedule(watch);
        resolve();
      };
      this.schedule(watch);
    });
  }

  // requesting resources

  /** True if the template exists, loaded or not. */
  HasPrefab(strPrefabName: string) {
    return this.mapPrefabRes.has(strPrefabName);
  }

  /** Loads a template with its atlases and clips, then calls `callFunc`. Calls it at once if all are loaded. */
  LoadPrefabModuleByName(strPrefabName: string, callFunc: PrefabCallback) {
    const prefab = this.mapPrefabRes.get(strPrefabName);
    if (!prefab) {
      KyGameUtils.FishError('Ky', `加载prefab失败!,配置没配这个prefab=== ${strPrefabName}`);
      return;
    }
    if (prefab.resPrefab && prefab.IsLoaded()) {
      KyGameUtils.FishLog('Ky', `这个prefab已被加载,直接使用!!!!!!!!!!!!! ${strPrefabName}`);
      for (const resource of [prefab, ...prefab.parts]) resource.AddReference();
      callFunc(prefab.resPrefab);
      return;
    }
    this.#queue(prefab).push(callFunc);
    if (prefab.parts.length > 0) this.batch.nameAfterTemplate(strPrefabName);
    this.OnUpdate(0);
  }

  /** Cancels a request for a template. */
  CancelPrefab(strPrefabName: string, callFunc: PrefabCallback) {
    const prefab = this.mapPrefabRes.get(strPrefabName);
    const waiting = prefab && this.mapResourceContainer.get(prefab);
    const index = waiting?.indexOf(callFunc) ?? -1;
    if (!prefab || index < 0) return;
    waiting?.splice(index, 1);
    for (const resource of [prefab, ...prefab.parts]) this.#dropReference(resource);
  }

  LoadPrefabByPrefabArr(arrPrefabName: readonly string[]) {
    for (const name of arrPrefabName) {
      const prefab = this.mapPrefabRes.get(name);
      if (prefab) this.#queue(prefab);
      else KyGameUtils.FishError('Ky', `配置的prefab名称出错!! ${name}`);
    }
  }

  /** Requests a group of atlases. `LoadDeferredAtlases` loads those in `arrDeferred` later. */
  LoadPlistModuleByModuleName(strPlistModuleName: string, arrDeferred: readonly string[] = []) {
    const atlases = this.#group(strPlistModuleName);
    if (!atlases) return;
    this.batch.nameAfterGroup(strPlistModuleName);
    this.#deferredAtlases = atlases.filter(({ strPath }) => arrDeferred.includes(strPath));
    for (const atlas of atlases) {
      atlas.AddReference();
      if (!this.#deferredAtlases.includes(atlas)) this.batch.atlases.add(atlas);
    }
  }

  #deferredAtlases: readonly KyPlistRes[] = [];

  /** Loads the deferred atlases once the connection is idle. The hall or room can open without them. */
  LoadDeferredAtlases() {
    for (const atlas of this.#deferredAtlases) {
      const isWanted = () => atlas.GetReference() > 0 && atlas.nResStatus === LoadStatus.Unload;
      loader.fetchEarly('atlas', atlas.strPath, isWanted).then(() => isWanted() && atlas.LoadFile());
    }
  }

  /**
   * Downloads the atlases that all of the named groups have in common, except for those in `arrDeferred`. Each download
   * waits until nothing else is loading.
   */
  PrefetchSharedAtlases([first, ...others]: readonly string[], arrDeferred: readonly string[] = []) {
    for (const atlas of new Set(this.#group(first))) {
      if (arrDeferred.includes(atlas.strPath)) continue;
      const isShared = others.every((name) => this.#group(name)?.includes(atlas));
      if (isShared) loader.fetchEarly('atlas', atlas.strPath, () => !atlas.IsLoaded());
    }
  }

  /** Requests the tracks and waves of the room that was passed to `SetKyAppRoomType`. */
  LoadFishTrackJson() {
    const scripts = new DuDoreingRoomScriptsResource();
    scripts.AddReference();
    this.batch.scripts.add(scripts);
    this.#scripts = scripts;
  }

  #scripts: DuDoreingRoomScriptsResource | null = null;

  /** Called when the room's loading screen closes. Stops waiting for the tracks and waves if they are still loading. */
  ReleaseFishTrackJson() {
    this.#scripts?.ReduceRefrence();
    this.#scripts = null;
  }

  /** Starts loading the requested templates and groups of atlases. */
  StartLoadLoadingViewRes() {
    this.OnUpdate(0);
  }

  /** Adds a template to the files to load next. Returns the callbacks that wait for the template. */
  #queue(prefab: KyPrefabRes): PrefabCallback[] {
    for (const resource of [prefab, ...prefab.parts]) resource.AddReference();
    this.batch.addTemplate(prefab);
    const waiting = this.mapResourceContainer.get(prefab) ?? [];
    this.mapResourceContainer.set(prefab, waiting);
    return waiting;
  }

  #group(strPlistModuleName: string) {
    const atlases = this.mapPlistModuleRes.get(strPlistModuleName);
    if (!atlases) KyGameUtils.FishError('Ky', `Plist没在配置里面!!!!!!!!!!!! ${strPlistModuleName}`);
    return atlases;
  }

  GetPrefabByName(strPrefabName: string): Template | null {
    const prefab = this.mapPrefabRes.get(strPrefabName);
    if (!prefab) KyGameUtils.FishError('Ky', `GetPrefabByName失败!,配置没配这个prefab ${strPrefabName}`);
    else if (!prefab.resPrefab) {
      KyGameUtils.FishError('Ky', `GetPrefabResource 失败!, 这个prefab没加载 ${strPrefabName}`);
    }
    return prefab?.resPrefab ?? null;
  }

  // loading

  override OnUpdate(fDelta: number) {
    this.batch.step();
    const awaited = [...this.mapResourceContainer.keys()].flatMap((prefab) => prefab.atlases);
    for (const atlas of new Set(awaited)) atlas.OnUpdate(fDelta);
  }

  HandleOneResourceFinish(_nEvent: number, resource: KyResource) {
    if (resource instanceof KyPrefabRes) {
      const waiting = this.mapResourceContainer.get(resource) ?? [];
      this.mapResourceContainer.delete(resource);
      const { resPrefab } = resource;
      if (resPrefab) for (const callFunc of waiting) attempt(null, callFunc, resPrefab);
    }
    // the resource may have been released while it was loading
    this.#releaseIfUnused(resource);
  }

  /** Cancels all requests for templates, except while the hall or a room is loading. */
  HandleReconnectStart() {
    if (Ky.bInRoomLoading || Ky.bInWorldLoading) return;
    for (const [prefab, waiting] of this.mapResourceContainer) {
      for (const _request of waiting.splice(0)) {
        for (const resource of [prefab, ...prefab.parts]) this.#dropReference(resource);
      }
    }
  }

  // releasing

  /**
   * Releases a template and its pictures if nothing else uses them. `bForceRelease` releases the template even if it is
   * still used.
   */
  ReleasePrefabModuleRes(strPrefabName: string, bForceRelease = false) {
    const prefab = this.mapPrefabRes.get(strPrefabName);
    if (!prefab) {
      KyGameUtils.FishError('Ky', `ReleasePrefabModuleRes失败!,配置没配这个prefab ${strPrefabName}`);
      return;
    }
    for (const resource of [prefab, ...prefab.parts]) this.#dropReference(resource);
    if (bForceRelease && prefab.IsLoaded()) prefab.ReleaseRes();
  }

  ReleasePrefabByPrefabArr(arrPrefabName: readonly string[]) {
    for (const name of arrPrefabName) this.ReleasePrefabModuleRes(name, true);
  }

  ReleasePrefabModuleByUIID(UIID: KyUIIDDefine) {
    const name = KyUIFactory.GetPrefabName(UIID);
    if (name) this.ReleasePrefabModuleRes(name, true);
  }

  ReleasePlistModuleByModuleName(strPlistModuleName: string) {
    for (const atlas of this.#group(strPlistModuleName) ?? []) this.#dropReference(atlas);
  }

  #dropReference(resource: KyResource) {
    resource.ReduceRefrence();
    this.#releaseIfUnused(resource);
  }

  #releaseIfUnused(resource: KyResource) {
    if (resource.GetReference() > 0) return;
    // nothing needs this template any more, so drop the callbacks that still wait for it
    if (resource instanceof KyPrefabRes) this.mapResourceContainer.delete(resource);
    if (resource.IsLoaded()) resource.ReleaseRes();
  }

  // tables

  /** Loads a table. The request is repeated until it succeeds. */
  LoadJson<Content>(strPath: string, callFunc: (content: Content) => void) {
    this.#loadJson([strPath], `LoadJson err: ${strPath}`, ([content]) => callFunc(content as Content));
  }

  /** Loads several tables. Calls `callFunc` once, with their contents in the order of the paths. */
  LoadJsonArr(arrPath: readonly string[], callFunc: (contents: unknown[]) => void) {
    this.#loadJson(arrPath, `LoadJsonArr err: ${arrPath}`, callFunc);
  }

  async #loadJson(paths: readonly string[], complaint: string, callFunc: (contents: unknown[]) => void) {
    callFunc(await insist(() => Promise.all(paths.map((path) => loader.load('json', path))), complaint));
  }

  ReleaseResByPath(strPath: string | readonly string[]) {
    for (const path of [strPath].flat()) loader.release(path);
  }

  GetLoadResCount() {
    console.log('**************** 所有 缓存资源 数: ', loader.count());
    console.log('**************** PNG  缓存资源 数: ', loader.count('.webp'));
    console.log('**************** JSON 缓存资源 数: ', loader.count('json'));
  }

  override onDestroy() {
    this.mapPrefabRes.clear();
    this.mapPlistRes.clear();
    KyGameUtils.FishError('Ky', '资源component销毁');
  }
}
