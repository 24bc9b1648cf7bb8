import { loadRareFonts } from '../../engine/index.ts';
import { loadSplashLater } from './splash.ts';

/**
 * Loads the fonts with rare characters and the picture of the loading screens while the connection is idle. Loads
 * nothing more once `isWanted` returns false.
 */
export function loadWhenIdle(isWanted: () => boolean) {
  loadRareFonts(isWanted);
  loadSplashLater(isWanted);
}
