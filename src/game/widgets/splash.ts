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

/** Brings the picture of the loading screens, once and for all. Nothing waits for it. */
function loadSplash() {
  load ??= Ky.KyGameWorld.GetResourceComponent().LoadPermanently('splash');
}

/** The same when the line is free: a player in a hurry doesn't wait longer for it. */
export function loadSplashLater(isWanted: () => boolean) {
  loader.fetchEarly('atlas', 'splash', () => !load && isWanted()).then(() => isWanted() && loadSplash());
}

export const hasSplash = () => KyAtlasCached.mapSpriteFrames.has(SPLASH);

/** Fills a loading screen. Until its own picture is there, it shows the sky that the player knows. */
export function splash(parent: SceneNode) {
  if (hasSplash()) picture(parent, SPLASH);
  else addPicture(parent, 'launch/sky', 0);
}

const FADE_SECONDS = 0.25;
/** Over all that belongs to the place, and under the pop-ups that greet the player there. */
const ZORDER = KyUIAnchor.UI_ANCHOR_FIXED + 1;

/** What a loading screen leaves behind: its picture fades over the place that has opened below it. */
export function fadeSplash() {
  const { nodeRoot } = KyUIRoot;
  if (!nodeRoot?.isValid || !KyAppDefine.bEffectOpen || !hasSplash()) return;
  const node = nodeRoot.addChild(new SceneNode('splash'), ZORDER);
  node.isLayer = true;
  picture(node, SPLASH);
  node.addComponent(new Fading(FADE_SECONDS));
}
