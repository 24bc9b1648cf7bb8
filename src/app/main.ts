import { loadFonts, openScreen, openTouch, runLoop, world } from '../engine/index.ts';
import { makeLaunchScene, PALE_SKY } from './LaunchScene.ts';

const frame = document.getElementById('game') as HTMLElement;
world.addScene('Launch', async () => makeLaunchScene);
// the first label is drawn when its face is there
await Promise.all([openScreen(frame, PALE_SKY), loadFonts('launch')]);
openTouch(frame.querySelector('canvas') as HTMLCanvasElement);
await world.loadScene('Launch');
runLoop();
