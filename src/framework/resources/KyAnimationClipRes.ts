/*
 * Loads one animation clip and holds it in `resAnimationClip` until it is released, while the base
 * class does the retries and counts the users.
 */
import { type Clip, loader } from '../../engine/index.ts';
import { KyResource } from './KyResource.ts';

export class KyAnimationClipRes extends KyResource<Clip> {
  resAnimationClip: Clip | null = null;

  constructor(strAnimationClipPath: string) {
    super('animtionClip', strAnimationClipPath);
  }

  protected fetch() {
    return loader.load('clip', this.strPath);
  }

  protected store(clip: Clip) {
    this.resAnimationClip = clip;
  }

  protected unload() {
    loader.release(this.strPath);
    this.resAnimationClip = null;
  }
}
