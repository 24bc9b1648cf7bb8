import '../engine/page/olderBrowsers.ts';
import { host, loadFonts, openScreen, openTouch, pause, runLoop, SceneNode, world } from '../engine/index.ts';
import { type LaunchParts, makeLaunchScene } from './LaunchScene.ts';
import { tellCannotDraw } from './tellCannotDraw.ts';

/** The palest tone of the game's sky. The page has it too, so that nothing flashes. */
const PALE_SKY = 0xeaf8ff;

// on its way from the start, but the picture doesn't wait for it
const application = import('./KyGameApp.ts').catch((error) => {
  console.warn('The application did not load:', error);
  // Browsers remember a script that failed for as long as the page stands.
  setTimeout(() => host.restart(), 2000);
});

let parts: LaunchParts | undefined;
world.addScene('Launch', async () => (scene) => {
  parts = makeLaunchScene(scene);
  scene.addChild(new SceneNode('KyGameApp'));
});
// the page shows a picture until those letters are there
loadFonts('launch');
// Until now the graphics card draws the page itself: who asks it for something waits, and nothing hears a touch.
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
