/**
 * Script of the first page that the phone app opens. It finds the game's files and opens the game's page. Updates can't
 * replace this script.
 */

import './olderBrowsers.ts';
import type { PhoneShell } from '../phoneShell.ts';

/** Returns the search paths that the last update stored, or none if they can't be read. */
function storedSearchPaths(): string[] {
  try {
    const paths: unknown = JSON.parse(localStorage.getItem('HotUpdateSearchPaths') ?? '');
    if (Array.isArray(paths) && paths.every((path) => typeof path === 'string')) return paths;
  } catch {
    // an unreadable value is treated like a missing one
  }
  return [];
}

// This script must not use the engine, because updates replace the engine, but not this script. A newer engine may no
// longer fit this script.
const { phoneShell } = globalThis as { phoneShell?: PhoneShell };
const searchPaths = storedSearchPaths();
if (phoneShell?.files && searchPaths.length > 0) phoneShell.files.searchPaths = searchPaths;
location.replace('index.html');
