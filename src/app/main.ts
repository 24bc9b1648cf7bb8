import { openScreen, runLoop } from '../engine/index.ts';

await openScreen(document.getElementById('game') as HTMLElement, 0xeaf8ff);
runLoop();
