export interface PhoneFiles {
  /** The folder to which the game can write, with a slash at the end. */
  readonly writablePath: string;
  /** Folders to search for the game's files, in this order. */
  searchPaths: string[];
  exists(path: string): boolean;
  /** Throws if the file doesn't exist. */
  read(path: string): string;
  /** Writes a file, and creates its folder if it is missing. Returns false if the disk is full. */
  write(path: string, content: string | Uint8Array): boolean;
  createFolder(path: string): boolean;
  /** Removes a file, or a folder with all its files. */
  remove(path: string): boolean;
  /** Moves a file or folder completely, or changes nothing. Can replace a file at `to`, but not a folder. */
  rename(from: string, to: string): boolean;
}

/**
 * Functions that the phone app provides to the game. The app shows the game in a web view and opens `phone.html` first.
 * On each page, the app must set this object as the global `phoneShell` before any script runs.
 */
export interface PhoneShell {
  /**
   * Calls a static method of the app's native code. On Android, `descriptor` lists the types of the method's parameters
   * and result.
   */
  call(
    className: string,
    method: string,
    descriptor: string,
    values: readonly (string | null)[],
  ): string | undefined;
  /** The phone's files. Undefined in apps that can't update the game. */
  files?: PhoneFiles;
  /** All log lines so far. If this method exists, the game shows a log viewer for developers. */
  logLines?(): readonly string[];
  /** Opens a WebSocket that trusts the certificate in the file `certificate`. */
  openSocket?(address: string, protocols: readonly string[], certificate: string): WebSocket;
  restart?(): void;
}

/** Returns undefined outside of the phone app. */
export const phoneShell = () => (globalThis as { phoneShell?: PhoneShell }).phoneShell;
