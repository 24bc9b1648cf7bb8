/**
 * The first page of the phone app. Updates never replace it. It tells the app where the game's files are now, then
 * opens the game's page from there, so that updates can replace all other scripts.
 */

import './olderBrowsers.ts';
import type { PhoneShell } from '../phoneShell.ts';

/** Returns the folders that the last update stored, or none if the value can't be read. */
function storedSearchPaths(): string[] {
  try {
    const paths: unknown = JSON.parse(localStorage.getItem('HotUpdateSearchPaths') ?? '');
    if (Array.isArray(paths) && paths.every((path) => typeof path === 'string')) return paths;
  } catch {
    // as if nothing were stored
  }
  return [];
}

// doesn't import the engine, because updates can replace it
const { phoneShell } = globalThis as { phoneShell?: PhoneShell };
const searchPaths = storedSearchPaths();
if (phoneShell?.files && searchPaths.length > 0) phoneShell.files.searchPaths = searchPaths;
location.replace('index.html');
