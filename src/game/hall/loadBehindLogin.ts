import { isAtLogin } from '../../app/login/enterLoadingView.ts';
import { loadFonts } from '../../engine/index.ts';
import { loadSplash } from '../widgets/splash.ts';

/**
 * What the login does without is loaded while the player looks at its panel. Settled when all letters are there, for
 * which the way into the hall waits.
 */
export function loadBehindLogin() {
  // the first ones again, if the line was too bad for them
  const letters = Promise.all([loadFonts('launch'), loadFonts('game')]);
  letters.then(() => {
    if (!isAtLogin()) return;
    loadSplash();
    loadFonts('rare');
  });
  return letters;
}
