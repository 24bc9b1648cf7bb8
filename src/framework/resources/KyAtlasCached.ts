/*
 * Lets code find a picture by name without knowing its atlas, using one map that is filled when an
 * atlas is added and emptied of its names when it is released.
 */
import type { Frame } from '../../engine/index.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import type { KyPlistRes } from './KyPlistRes.ts';

/** The pictures of all loaded atlases by name. */
export const KyAtlasCached = {
  arrAtlas: [] as KyPlistRes[],
  mapSpriteFrames: new Map<string, Frame>(),

  AddPlistRes(plistRes: KyPlistRes) {
    KyAtlasCached.arrAtlas.push(plistRes);
    for (const [name, frame] of plistRes.spriteAtlasData?.frames ?? []) {
      // If two atlases contain the same name, the one added last wins.
      KyAtlasCached.mapSpriteFrames.set(name, frame);
    }
  },

  ReleasePlistRes(plistRes: KyPlistRes) {
    for (const name of plistRes.spriteAtlasData?.frames.keys() ?? []) {
      KyAtlasCached.mapSpriteFrames.delete(name);
    }
    const index = KyAtlasCached.arrAtlas.indexOf(plistRes);
    // Without the check, an index of -1 would make `splice` remove the last atlas in the list.
    if (index >= 0) KyAtlasCached.arrAtlas.splice(index, 1);
  },

  /** Returns a picture by its name, with or without ".png". */
  GetSpriteFrame(strFrameName: string): Frame | null {
    const name = strFrameName.replace('.png', '');
    const frame = KyAtlasCached.mapSpriteFrames.get(name);
    if (!frame) KyGameUtils.FishLog('Ky', `[GetSpriteFrame] : ${name} not exist!`);
    return frame ?? null;
  },
};
