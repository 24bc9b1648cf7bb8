import { addPicture } from '../../app/launchPicture.ts';
import type { SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { picture } from './frames/parts.ts';

const SPLASH = 'default_sprite_splash';

let load: Promise<void> | undefined;

/** Brings the picture of the loading screens, once and for all. Nothing waits for it. */
export function loadSplash() {
  load ??= Ky.KyGameWorld.GetResourceComponent().LoadForGood('splash');
  return load;
}

/** Fills a loading screen. While its own picture is on its way, it shows the sky that the player knows. */
export function splash(parent: SceneNode) {
  if (KyAtlasCached.mapSpriteFrames.has(SPLASH)) {
    picture(parent, SPLASH);
    return;
  }
  const sky = addPicture(parent, 'launch/sky', 0);
  loadSplash().then(() => {
    if (sky.isValid) picture(sky, SPLASH);
  });
}
