import { loadFonts, openScreen, openTouch, runLoop, SceneNode, world } from '../engine/index.ts';
import { type LaunchParts, makeLaunchScene, PALE_SKY } from './LaunchScene.ts';

// on its way from the start, but the picture doesn't wait for it
const application = import('./KyGameApp.ts').catch((error) => {
  console.warn('The application did not load:', error);
  // Browsers remember a script that failed for as long as the page stands.
  setTimeout(() => location.reload(), 2000);
});

const frame = document.getElementById('game') as HTMLElement;
let parts: LaunchParts | undefined;
world.addScene('Launch', async () => (scene) => {
  parts = makeLaunchScene(scene);
  scene.addChild(new SceneNode('KyGameApp'));
});
// the first label is drawn when its face is there
await Promise.all([openScreen(frame, PALE_SKY), loadFonts('launch')]);
openTouch(frame.querySelector('canvas') as HTMLCanvasElement);
await world.loadScene('Launch');
runLoop();

const loaded = await application;
if (loaded) world.scene?.find('KyGameApp')?.addComponent(Object.assign(new loaded.KyGameApp(), parts));
