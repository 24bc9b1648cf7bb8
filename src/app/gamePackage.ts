let attempts = 0;

/**
 * Loads the game package, which publishes itself as the global `Fish`. A failure is no error here: the caller looks
 * for the namespace and asks again.
 */
export async function loadGamePackage() {
  // Some browsers remember a module that failed to load: ask for it under another address each time.
  const address = `${__GAME_PACKAGE__}?${attempts++}`;
  try {
    await import(/* @vite-ignore */ address);
  } catch (error) {
    console.warn('The game package did not load:', error);
  }
}
