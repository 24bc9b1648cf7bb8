import { loadRareFonts } from '../../engine/index.ts';
import { loadSplashLater } from './splash.ts';

/**
 * Loads rare characters and the picture of the loading screens when the connection is idle. Starts nothing once
 * `isWanted` returns false.
 */
export function loadWhenIdle(isWanted: () => boolean) {
  loadRareFonts(isWanted);
  loadSplashLater(isWanted);
}
