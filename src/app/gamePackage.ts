import { host } from '../engine/index.ts';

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
    await restartIfOutdated();
  }
}

/**
 * After an update the package of a page from before it is gone, and the page begins anew, with new prices too. Only a
 * web page has its files from the server: the other hosts bring their updates in themselves.
 */
export async function restartIfOutdated() {
  if (host.kind !== 'web') return;
  const answer = await host.fetch(__GAME_PACKAGE__, { method: 'HEAD' }).catch(() => undefined);
  if (answer?.status === 404) host.restart();
}
