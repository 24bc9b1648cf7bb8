import { loadFonts, openScreen, openTouch, runLoop, SceneNode, world } from '../engine/index.ts';
import { type LaunchParts, makeLaunchScene, PALE_SKY } from './LaunchScene.ts';

// on its way from the start, but the picture doesn't wait for it
const application = import('./KyGameApp.ts');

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

try {
  const { KyGameApp } = await application;
  const app = Object.assign(new KyGameApp(), parts);
  world.scene?.find('KyGameApp')?.addComponent(app);
} catch (error) {
  console.warn('The application did not load:', error);
  // Browsers remember a script that failed for as long as the page stands.
  setTimeout(() => location.reload(), 2000);
}
