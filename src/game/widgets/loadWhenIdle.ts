import { loadRareFonts } from '../../engine/index.ts';
import { loadSplashLater } from './splash.ts';

/**
 * While the connection is idle, loads the picture of the loading screens and the fonts with rare characters. Loads
 * nothing more once `isWanted` returns false.
 */
export function loadWhenIdle(isWanted: () => boolean) {
  loadRareFonts(isWanted);
  loadSplashLater(isWanted);
}
