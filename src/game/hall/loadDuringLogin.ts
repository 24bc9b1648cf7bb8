import { isAtLogin } from '../../app/login/enterLoadingView.ts';
import { loadFonts } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { HALL_ATLASES } from '../room/releaseResources.ts';
import { loadWhenIdle } from '../widgets/loadWhenIdle.ts';

/** The hall opens without them: only their own panel shows them, and it brings them. */
export const ROOM_CARDS = 'ZbImage/zaderuve_world_choose_room';

/**
 * What the login does without is loaded while the player looks at its panel. Settled when all letters are there, for
 * which the way into the hall waits.
 */
export function loadDuringLogin() {
  // the first ones again, if the line was too bad for them
  const letters = Promise.all([loadFonts('launch'), loadFonts('game')]);
  if (isAtLogin()) Ky.KyGameWorld.GetResourceComponent().PrefetchSharedAtlases([HALL_ATLASES], [ROOM_CARDS]);
  letters.then(() => isAtLogin() && loadWhenIdle(isAtLogin));
  return letters;
}
