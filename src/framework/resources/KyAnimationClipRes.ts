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

  protected keep(clip: Clip) {
    this.resAnimationClip = clip;
  }

  protected drop() {
    loader.release(this.strPath);
    this.resAnimationClip = null;
  }
}
