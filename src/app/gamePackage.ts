import { host } from '../engine/index.ts';

let attempts = 0;

/** Loads the game package, which creates the global `Fish`. Does not throw if that fails. */
export async function loadGamePackage() {
  // another address each time, because some browsers never request a failed module again
  const address = `${__GAME_PACKAGE__}?${attempts++}`;
  try {
    await import(/* @vite-ignore */ address);
  } catch (error) {
    console.warn('The game package did not load:', error);
    await restartIfOutdated();
  }
}

/** Reloads the web page if the server has a newer build. */
export async function restartIfOutdated() {
  if (host.kind !== 'web') return;
  // Each build of the game package has a new address. If this build's address is gone, there is a newer build.
  const answer = await host.fetch(__GAME_PACKAGE__, { method: 'HEAD' }).catch(() => undefined);
  if (answer?.status === 404) host.restart();
}
