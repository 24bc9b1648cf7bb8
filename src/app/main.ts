import '../engine/page/olderBrowsers.ts';
import { host, loadFonts, openScreen, openTouch, pause, runLoop, SceneNode, world } from '../engine/index.ts';
import { type LaunchParts, makeLaunchScene } from './LaunchScene.ts';
import { tellCannotDraw } from './tellCannotDraw.ts';

/** Background color of the game. The page has the same color. */
const PALE_SKY = 0xeaf8ff;

// starts to load the application at once, while the page shows the launch picture
const application = import('./KyGameApp.ts').catch((error) => {
  console.warn('The application did not load:', error);
  // reloads the page, because browsers request a failed script only once per page
  setTimeout(() => host.restart(), 2000);
});

let parts: LaunchParts | undefined;
world.addScene('Launch', async () => (scene) => {
  parts = makeLaunchScene(scene);
  scene.addChild(new SceneNode('KyGameApp'));
});
// requests this font early, because players see only the page's launch picture until the font is loaded
loadFonts('launch');
// Starts the renderer only after the application has loaded. Otherwise, weak phones would freeze for half a second.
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
