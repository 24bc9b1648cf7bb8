/** The first page in the phone app. It is never updated: it opens the game's page, whichever version that is. */

/** Where an update has put the game's files; none, where the value can't be read. */
function storedSearchPaths(): string[] {
  try {
    const paths: unknown = JSON.parse(localStorage.getItem('HotUpdateSearchPaths') ?? '');
    if (Array.isArray(paths) && paths.every((path) => typeof path === 'string')) return paths;
  } catch {
    // as if nothing were stored
  }
  return [];
}

const { begin } = parent as unknown as { begin(page: object, searchPaths: string[]): Promise<void> };
await begin(globalThis, storedSearchPaths());
const page = await (await fetch('/index.html')).text();
document.open();
document.write(page);
document.close();

export {};
