import { loadRareFonts } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { loadSplashLater } from './splash.ts';

/** What nobody misses at once comes when the line is free: most effects, odd letters, the loading screens' picture. */
export function loadRest(isWanted: () => boolean) {
  Ky.KyGameWorld.GetAudioComponent().LoadEffectsLater(isWanted);
  loadRareFonts(isWanted);
  loadSplashLater(isWanted);
}
