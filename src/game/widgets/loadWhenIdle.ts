import { loadRareFonts } from '../../engine/index.ts';
import { loadSplashLater } from './splash.ts';

/** What nobody misses at once comes when the line is free: odd letters, the loading screens' picture. */
export function loadWhenIdle(isWanted: () => boolean) {
  loadRareFonts(isWanted);
  loadSplashLater(isWanted);
}
