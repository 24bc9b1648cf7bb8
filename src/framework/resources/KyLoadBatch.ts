import { KyEventType } from '../events/KyEventType.ts';
import { Ky } from '../Ky.ts';
import type { KyPrefabRes } from './KyPrefabRes.ts';
import { type KyResource, LoadStatus } from './KyResource.ts';

/** All resources of one kind in a batch, for example all atlases. */
class Stage {
  readonly #all = new Set<KyResource>();
  readonly #waiting = new Set<KyResource>();

  /** Adds a resource, even if it is already loaded: it may be unloaded again before `start` is called. */
  add(resource: KyResource) {
    this.#all.add(resource);
    if (!resource.IsLoading()) this.#waiting.add(resource);
  }

  /** Loads the added resources, except those that were released in the meantime. */
  start() {
    for (const resource of this.#waiting) if (resource.GetReference() > 0) resource.LoadFile();
    this.#waiting.clear();
  }

  clear() {
    this.#all.clear();
  }

  get size() {
    return this.#all.size;
  }

  /** Number of resources that are still loading. Released ones don't count. */
  get left() {
    let left = 0;
    for (const resource of this.#all) {
      if (resource.GetReference() === 0) continue;
      const isDone = [LoadStatus.Loaded, LoadStatus.Unload].includes(resource.nResStatus);
      if (!isDone || this.#waiting.has(resource)) left++;
    }
    return left;
  }
}

/** The resources that are being loaded: first atlases, then clips, then templates. */
export class KyLoadBatch {
  readonly atlases = new Stage();
  readonly clips = new Stage();
  readonly templates = new Stage();
  /** The tracks and waves of a room. They load at the same time as the atlases. */
  readonly scripts = new Stage();
  /** Name of the batch in the events that report its progress. */
  strCurrentLoaderModuleName = '';
  #isNamedByGroup = false;

  readonly #stages = [this.atlases, this.clips, this.templates, this.scripts];

  nameAfterGroup(strPlistModuleName: string) {
    this.strCurrentLoaderModuleName = strPlistModuleName;
    this.#isNamedByGroup = true;
  }

  /** Names the batch after a template, unless it already has the name of a group of atlases. */
  nameAfterTemplate(strPrefabName: string) {
    if (!this.#isNamedByGroup) this.strCurrentLoaderModuleName = strPrefabName;
  }

  addTemplate(prefab: KyPrefabRes) {
    for (const atlas of prefab.atlases) this.atlases.add(atlas);
    for (const clip of prefab.clips) this.clips.add(clip);
    this.templates.add(prefab);
  }

  get size() {
    return this.#stages.reduce((sum, stage) => sum + stage.size, 0);
  }

  get left() {
    return this.#stages.reduce((sum, stage) => sum + stage.left, 0);
  }

  /** Starts each stage that doesn't have to wait for another one, and reports the progress. */
  step() {
    if (this.size === 0) return;
    // scripts first: weak phones can parse them while the pictures load
    this.scripts.start();
    this.atlases.start();
    if (this.atlases.left === 0) this.clips.start();
    if (this.atlases.left + this.clips.left === 0) this.templates.start();
    const events = Ky.KyGameWorld.GetEventComponent();
    events.SendEvent(
      KyEventType.EVENT_RESOURCE_LOADINGPROGRESS,
      this.size,
      this.size - this.left,
      this.strCurrentLoaderModuleName,
    );
    // a listener of the progress event may have requested more resources
    if (this.size === 0 || this.left > 0) return;
    const name = this.strCurrentLoaderModuleName;
    for (const stage of this.#stages) stage.clear();
    this.strCurrentLoaderModuleName = '';
    this.#isNamedByGroup = false;
    events.SendEvent(KyEventType.EVENT_RESOURCE_LOADRESFINISHED, name);
  }
}
