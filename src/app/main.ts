import '../engine/page/olderBrowsers.ts';
import { host, loadFonts, openScreen, openTouch, pause, runLoop, SceneNode, world } from '../engine/index.ts';
import { type LaunchParts, makeLaunchScene } from './LaunchScene.ts';
import { tellCannotDraw } from './tellCannotDraw.ts';

/** The palest color of the sky. The page has the same background, so that nothing flashes. */
const PALE_SKY = 0xeaf8ff;

// starts loading at once, while the page shows its own picture
const application = import('./KyGameApp.ts').catch((error) => {
  console.warn('The application did not load:', error);
  // browsers request a failed script again only after the page has been reloaded
  setTimeout(() => host.restart(), 2000);
});

let parts: LaunchParts | undefined;
world.addScene('Launch', async () => (scene) => {
  parts = makeLaunchScene(scene);
  scene.addChild(new SceneNode('KyGameApp'));
});
// the page's picture stays until this font is loaded
loadFonts('launch');
// The screen opens only when the application has loaded: earlier, the graphics card is still busy with the page, and
// weak phones froze for half a second.
const loaded = await application;
await openScreen(PALE_SKY).catch((error) => {
  tellCannotDraw();
  throw error;
});
await pause();
openTouch();
await world.loadScene('Launch');
runLoop();
if (loaded) world.scene?.find('KyGameApp')?.addComponent(Object.assign(new loaded.KyGameApp(), parts));
