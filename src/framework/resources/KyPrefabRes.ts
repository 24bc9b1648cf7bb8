/*
 * Holds a panel template together with the resources it depends on. Immediate templates are ready
 * from construction and stay so, while others are fetched by path like any other resource.
 */
import { loader, type Template } from '../../engine/index.ts';
import type { KyAnimationClipRes } from './KyAnimationClipRes.ts';
import type { KyPlistRes } from './KyPlistRes.ts';
import { KyResource, LoadStatus } from './KyResource.ts';

/** A template with the atlases and clips that must be loaded before it. */
export class KyPrefabRes extends KyResource<Template> {
  resPrefab: Template | null = null;
  readonly #isImmediate: boolean;

  constructor(
    template: Template,
    strPrefabPath: string,
    readonly atlases: readonly KyPlistRes[],
    readonly clips: readonly KyAnimationClipRes[],
  ) {
    super('prefab', strPrefabPath);
    this.#isImmediate = template.immediate === true;
    if (!this.#isImmediate) return;
    // No download is needed: the given template is used directly, and the status says loaded from
    // the start.
    this.resPrefab = template;
    this.nResStatus = LoadStatus.Loaded;
  }

  get parts(): KyResource[] {
    return [...this.atlases, ...this.clips];
  }

  GetPrefab() {
    return this.resPrefab;
  }

  protected fetch() {
    return loader.load('template', this.strPath);
  }

  protected store(template: Template) {
    this.resPrefab = template;
  }

  protected unload() {
    loader.release(this.strPath);
    this.resPrefab = null;
  }

  override ReleaseRes() {
    // Releasing an immediate template would set `resPrefab` to null and the status to `Unload`, so
    // the call does nothing for it.
    if (!this.#isImmediate) super.ReleaseRes();
  }
}
