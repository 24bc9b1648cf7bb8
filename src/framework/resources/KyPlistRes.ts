/*
 * Loads one atlas and publishes its pictures in the shared cache, then withdraws them on release.
 */
import { type Atlas, loader, type Progress } from '../../engine/index.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { KyAtlasCached } from './KyAtlasCached.ts';
import { KyResource } from './KyResource.ts';

/** An atlas. After loading, its pictures are in `KyAtlasCached`. */
export class KyPlistRes extends KyResource<Atlas> {
  spriteAtlasData: Atlas | null = null;

  constructor(strPlistPath: string) {
    super('plist', strPlistPath);
  }

  protected fetch(progress: Progress) {
    return loader.load('atlas', this.strPath, progress);
  }

  protected store(atlas: Atlas) {
    // A restarted download can finish more than once; without this check the same atlas would be
    // listed twice in the cache.
    if (atlas === this.spriteAtlasData) return;
    this.spriteAtlasData = atlas;
    KyAtlasCached.AddPlistRes(this);
  }

  protected unload() {
    KyGameUtils.FishLog('Ky', `开始释放!!!plist=== ${this.strPath}`);
    // Needs `spriteAtlasData` to find the names to delete, so the field is cleared last.
    KyAtlasCached.ReleasePlistRes(this);
    loader.release(this.strPath);
    this.spriteAtlasData = null;
  }
}
