/** The launch picture, the parts of the interface and the configuration are needed before the pack is there. */
const NOT_IN_PACK = /^(launch\/.*|interface|surfaces|config\/(KyPrefabConfig|KyPlistConfig|dicJson))$/;

/** Does the mini-game's resource pack hold it? The path lies below the resources and has no ending. */
export const isInPack = (path: string) => !NOT_IN_PACK.test(path);
