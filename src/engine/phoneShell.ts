export interface PhoneFiles {
  /** The folder that the game can write to, with a slash at the end. */
  readonly writablePath: string;
  /** Folders in which the game's files are looked up, in this order. */
  searchPaths: string[];
  exists(path: string): boolean;
  /** Throws if the file doesn't exist. */
  read(path: string): string;
  /** Creates missing folders too. Returns false if the disk is full. */
  write(path: string, content: string | Uint8Array): boolean;
  createFolder(path: string): boolean;
  /** Removes a file, or a folder with all its files. */
  remove(path: string): boolean;
  /** Succeeds completely or changes nothing. Replaces an existing file, but not a folder. */
  rename(from: string, to: string): boolean;
}

/**
 * The interface of the phone app, which shows the game in a web view. When it starts, it opens `phone.html`. On each
 * page, it must set this object as the global `phoneShell` before any script runs.
 */
export interface PhoneShell {
  /**
   * Calls a static method of the app's native code. For Android, `descriptor` lists the types of its parameters and
   * result.
   */
  call(
    className: string,
    method: string,
    descriptor: string,
    values: readonly (string | null)[],
  ): string | undefined;
  /** Missing if the app can't update its own files. */
  files?: PhoneFiles;
  /** All log lines so far. If this method exists, the game shows a log viewer for developers. */
  logLines?(): readonly string[];
  /** Opens a socket that trusts the app's own certificate, given by its path. */
  openSocket?(address: string, protocols: readonly string[], certificate: string): WebSocket;
  restart?(): void;
}

/** Returns undefined outside of the phone app. */
export const phoneShell = () => (globalThis as { phoneShell?: PhoneShell }).phoneShell;
