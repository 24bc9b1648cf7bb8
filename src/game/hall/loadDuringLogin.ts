import { isAtLogin } from '../../app/login/enterLoadingView.ts';
import { loadFonts } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { HALL_ATLASES } from '../room/releaseResources.ts';
import { loadWhenIdle } from '../widgets/loadWhenIdle.ts';

/** Atlas of the list of rooms. The hall doesn't wait for it. */
export const ROOM_CARDS = 'ZbImage/zaderuve_world_choose_room';

/** Loads the fonts and the hall's atlases while the player is at the login. Resolves when the fonts are loaded. */
export function loadDuringLogin() {
  // includes the 'launch' fonts, in case their request at the start of the game has failed
  const fonts = Promise.all([loadFonts('launch'), loadFonts('game')]);
  if (isAtLogin()) Ky.KyGameWorld.GetResourceComponent().PrefetchSharedAtlases([HALL_ATLASES], [ROOM_CARDS]);
  fonts.then(() => isAtLogin() && loadWhenIdle(isAtLogin));
  return fonts;
}
