import { type Frame, loadRemotePicture } from '../../engine/index.ts';

interface Kept {
  loading: Promise<Frame>;
  holders: Set<object>;
}

const kept = new Map<string, Kept>();

/** Loads players' pictures. Each picture is fetched once, and stays loaded until all its holders have released it. */
export const remotePictures = {
  hold(address: string, holder: object): Promise<Frame> {
    const known = kept.get(address);
    known?.holders.add(holder);
    if (known) return known.loading;
    const picture: Kept = { loading: loadRemotePicture(address), holders: new Set([holder]) };
    kept.set(address, picture);
    picture.loading.catch(() => {
      if (kept.get(address) === picture) kept.delete(address);
    });
    return picture.loading;
  },

  release(address: string, holder: object) {
    const picture = kept.get(address);
    if (!picture?.holders.delete(holder) || picture.holders.size > 0) return;
    kept.delete(address);
    picture.loading.then((frame) => frame.release()).catch(() => {});
  },

  get count() {
    return kept.size;
  },
};
