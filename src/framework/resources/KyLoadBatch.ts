import { KyEventType } from '../events/KyEventType.ts';
import { Ky } from '../Ky.ts';
import type { KyPrefabRes } from './KyPrefabRes.ts';
import { type KyResource, LoadStatus } from './KyResource.ts';

/** The things of one kind in a batch. */
class Stage {
  readonly #all = new Set<KyResource>();
  readonly #waiting = new Set<KyResource>();

  /** What is loaded already is loaded again: it may be released before its turn comes. */
  add(resource: KyResource) {
    this.#all.add(resource);
    if (!resource.IsLoading()) this.#waiting.add(resource);
  }

  /** What was released meanwhile is left out: a clip could not even be made without its atlas. */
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

  /** How many are still to come. What nobody holds any more doesn't hold up the rest: it may never come. */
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

/**
 * All that is being loaded. Templates find their pictures and clips there, because all atlases come first, then all
 * clips. What is asked for meanwhile joins in.
 */
export class KyLoadBatch {
  readonly atlases = new Stage();
  readonly clips = new Stage();
  readonly templates = new Stage();
  /** These wait for nothing. */
  readonly scripts = new Stage();
  /** Under this name the events tell how far it is. */
  strCurrentLoaderModuleName = '';
  #isNamedByGroup = false;

  readonly #stages = [this.atlases, this.clips, this.templates, this.scripts];

  nameAfterGroup(strPlistModuleName: string) {
    this.strCurrentLoaderModuleName = strPlistModuleName;
    this.#isNamedByGroup = true;
  }

  /** Loading screens wait for the name of their group, whatever is opened meanwhile. */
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

  /** Starts what has its turn and tells how far it all is. */
  step() {
    if (this.size === 0) return;
    // these are small and take a weak phone long to read, which it can do while the pictures come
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
    // who heard that may have asked for more
    if (this.size === 0 || this.left > 0) return;
    const name = this.strCurrentLoaderModuleName;
    for (const stage of this.#stages) stage.clear();
    this.strCurrentLoaderModuleName = '';
    this.#isNamedByGroup = false;
    events.SendEvent(KyEventType.EVENT_RESOURCE_LOADRESFINISHED, name);
  }
}
