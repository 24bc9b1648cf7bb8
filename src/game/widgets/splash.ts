import { addPicture } from '../../app/launchPicture.ts';
import { loader, SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { Fading } from '../../framework/panels/Fading.ts';
import { KyUIAnchor } from '../../framework/panels/KyUIAnchor.ts';
import { KyUIRoot } from '../../framework/panels/KyUIRoot.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { picture } from './frames/parts.ts';

const SPLASH = 'default_sprite_splash';

let load: Promise<void> | undefined;

/** Begins to load the picture of the loading screens. Later calls do nothing. */
function loadSplash() {
  load ??= Ky.KyGameWorld.GetResourceComponent().LoadPermanently('splash');
}

/** Loads the picture of the loading screens as soon as no other files are loading. */
export function loadSplashLater(isWanted: () => boolean) {
  loader.fetchEarly('atlas', 'splash', () => !load && isWanted()).then(() => isWanted() && loadSplash());
}

export const hasSplash = () => KyAtlasCached.mapSpriteFrames.has(SPLASH);

/** Adds the background of a loading screen. */
export function splash(parent: SceneNode) {
  if (hasSplash()) picture(parent, SPLASH);
  else addPicture(parent, 'launch/sky', 0);
}

const FADE_SECONDS = 0.25;
/** Z-order of the fading picture: above the hall or the room. */
const ZORDER = KyUIAnchor.UI_ANCHOR_FIXED + 1;

/** Called when a loading screen closes. Its picture then fades out and reveals the hall or the room. */
export function fadeSplash() {
  const { nodeRoot } = KyUIRoot;
  if (!nodeRoot?.isValid || !KyAppDefine.bEffectOpen || !hasSplash()) return;
  const node = nodeRoot.addChild(new SceneNode('splash'), ZORDER);
  node.isLayer = true;
  picture(node, SPLASH);
  node.addComponent(new Fading(FADE_SECONDS));
}
