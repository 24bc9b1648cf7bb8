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

/** All are paths below the resources. */
interface PrefabConfig {
  prefabPath: string;
  plistArr?: string[];
  animationClipArr?: string[];
}

/** Empty texts count for nothing. */
const distinct = (paths: readonly string[]) => [...new Set(paths)].filter(Boolean);

export type PrefabCallback = (prefab: Template) => void;

/**
 * Loads templates with their atlases and clips, and groups of atlases, and gives them back when nobody needs them.
 *
 * Who changes the place of the game asks for the new things first, then releases the old, then starts the load. So
 * what both places need stays.
 */
export class KyResourceComponent extends KyComponent {
  static override readonly className: string = 'KyResourceComponent';

  /** Only templates that exist. */
  readonly mapPrefabRes = new Map<string, KyPrefabRes>();
  readonly mapPlistRes = new Map<string, KyPlistRes>();
  readonly mapAnimationRes = new Map<string, KyAnimationClipRes>();
  /** The atlases of each group. One that is named twice is held twice. */
  readonly mapPlistModuleRes = new Map<string, readonly KyPlistRes[]>();
  /** Who waits for each template that is on its way. */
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

  /** 2 when both are read and panels can open. */
  GetPrefabConfigLoadNum() {
    return this.#configFiles;
  }

  /** An atlas that every place needs. It is never released. */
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

  // asking for things

  /** Whether there is such a template at all, loaded or not. */
  HasPrefab(strPrefabName: string) {
    return this.mapPrefabRes.has(strPrefabName);
  }

  /** Calls back when the template and all that it needs are there; within this call, if the template is loaded. */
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

  /** For who doesn't want a template any more that is on its way: it may never come, and would hold up all others. */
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

  /** Nobody waits for the atlases `arrDeferred`: they come with `LoadDeferredAtlases`. */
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

  /** Brings what the place that has opened was allowed to open without. Templates that need it don't wait for this. */
  LoadDeferredAtlases() {
    for (const atlas of this.#deferredAtlases) {
      const isWanted = () => atlas.GetReference() > 0 && atlas.nResStatus === LoadStatus.Unload;
      loader.fetchEarly('atlas', atlas.strPath, isWanted).then(() => isWanted() && atlas.LoadFile());
    }
  }

  /**
   * While nothing else is loading, brings the atlases that all these groups have, so that any of them loads faster: all
   * but those for which it doesn't wait.
   */
  PrefetchSharedAtlases([first, ...others]: readonly string[], arrDeferred: readonly string[] = []) {
    for (const atlas of new Set(this.#group(first))) {
      if (arrDeferred.includes(atlas.strPath)) continue;
      const isShared = others.every((name) => this.#group(name)?.includes(atlas));
      if (isShared) loader.fetchEarly('atlas', atlas.strPath, () => !atlas.IsLoaded());
    }
  }

  /** The tracks and waves of the room that `SetKyAppRoomType` was told of. */
  LoadFishTrackJson() {
    const scripts = new DuDoreingRoomScriptsResource();
    scripts.AddReference();
    this.batch.scripts.add(scripts);
    this.#scripts = scripts;
  }

  #scripts: DuDoreingRoomScriptsResource | null = null;

  /** Nobody waits for them any more. */
  ReleaseFishTrackJson() {
    this.#scripts?.ReduceRefrence();
    this.#scripts = null;
  }

  /** Starts what was asked for by list and by group. Its end is never reported within this call. */
  StartLoadLoadingViewRes() {
    this.OnUpdate(0);
  }

  /** Gives those who wait for the template. */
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

  // while they load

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
    // it may have been released while it was loading
    this.#releaseIfUnused(resource);
  }

  /** Whoever waits for a template belongs to what the player has left. A place that is loading needs its own. */
  HandleReconnectStart() {
    if (Ky.bInRoomLoading || Ky.bInWorldLoading) return;
    for (const [prefab, waiting] of this.mapResourceContainer) {
      for (const _request of waiting.splice(0)) {
        for (const resource of [prefab, ...prefab.parts]) this.#dropReference(resource);
      }
    }
  }

  // giving them back

  /** With `bForceRelease` the template goes, whoever else holds it. What it needs goes by its references. */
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
    // who waited has released it too
    if (resource instanceof KyPrefabRes) this.mapResourceContainer.delete(resource);
    if (resource.IsLoaded()) resource.ReleaseRes();
  }

  // tables

  /** Tables are asked for until they are there. */
  LoadJson<Content>(strPath: string, callFunc: (content: Content) => void) {
    this.#loadJson([strPath], `LoadJson err: ${strPath}`, ([content]) => callFunc(content as Content));
  }

  /** Calls back once, with the contents in the order of the paths. */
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
