/**
 * The first page of the phone app. An update never changes it: it tells the shell where the game's files lie now, then
 * opens the game's page, whichever version that is. So scripts can be replaced too.
 */

import './olderBrowsers.ts';
import type { PhoneShell } from '../phoneShell.ts';

/** Written by the update; none, where the value can't be read. */
function storedSearchPaths(): string[] {
  try {
    const paths: unknown = JSON.parse(localStorage.getItem('HotUpdateSearchPaths') ?? '');
    if (Array.isArray(paths) && paths.every((path) => typeof path === 'string')) return paths;
  } catch {
    // as if nothing were stored
  }
  return [];
}

// without the engine, which an update may replace
const { phoneShell } = globalThis as { phoneShell?: PhoneShell };
const searchPaths = storedSearchPaths();
if (phoneShell?.files && searchPaths.length > 0) phoneShell.files.searchPaths = searchPaths;
location.replace('index.html');
