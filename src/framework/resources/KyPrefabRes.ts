import { loader, type Template } from '../../engine/index.ts';
import { KyResource, LoadStatus } from './KyResource.ts';

/** A template, with what has to be there before it. */
export class KyPrefabRes extends KyResource<Template> {
  resPrefab: Template | null = null;
  readonly #isImmediate: boolean;

  constructor(
    template: Template,
    strPrefabPath: string,
    readonly arrPlistName: readonly string[],
    readonly animationClipPathArr: readonly string[],
  ) {
    super('prefab', strPrefabPath);
    this.#isImmediate = template.immediate === true;
    if (!this.#isImmediate) return;
    this.resPrefab = template;
    this.nResStatus = LoadStatus.Loaded;
  }

  GetPrefab() {
    return this.resPrefab;
  }

  protected fetch() {
    return loader.load('template', this.strPath);
  }

  protected keep(template: Template) {
    this.resPrefab = template;
  }

  protected drop() {
    loader.release(this.strPath);
    this.resPrefab = null;
  }

  override ReleaseRes() {
    if (!this.#isImmediate) super.ReleaseRes();
  }
}
