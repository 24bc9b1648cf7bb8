/** Files that are not in the mini-game's resource pack, because the game needs them before the pack is downloaded. */
const NOT_IN_PACK = /^(launch\/.*|interface|surfaces|config\/(KyPrefabConfig|KyPlistConfig|dicJson))$/;

/** True if the mini-game's resource pack has this file. The path starts below `resources/` and has no extension. */
export const isInPack = (path: string) => !NOT_IN_PACK.test(path);
