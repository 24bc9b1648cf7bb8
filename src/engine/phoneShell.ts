/** The files of the phone app. */
export interface PhoneFiles {
  /** The folder into which the game may write; ends in a slash. */
  readonly writablePath: string;
  /** Where the game's files are looked for, the first place first. */
  searchPaths: string[];
  exists(path: string): boolean;
  /** Throws when there is no such file. */
  read(path: string): string;
  /** Makes the folders that are missing. False when there is no room. */
  write(path: string, content: string | Uint8Array): boolean;
  createFolder(path: string): boolean;
  /** A folder goes with all that it holds. */
  remove(path: string): boolean;
  /** At once or not at all; it replaces a file, but no folder. */
  rename(from: string, to: string): boolean;
}

/**
 * What the phone app, a shell round a web view, hands to each page that it shows, before any script runs there. At its
 * start it opens `phone.html`.
 */
export interface PhoneShell {
  /** Calls a static method of the phone's own code. Android wants the descriptor of its types too. */
  call(
    className: string,
    method: string,
    descriptor: string,
    values: readonly (string | null)[],
  ): string | undefined;
  /** Missing where the app can't replace its own files. */
  files?: PhoneFiles;
  /** Every line of the log so far. Only where developers ask for it: the game then hangs out its viewer. */
  logLines?(): readonly string[];
  /** A socket that trusts the app's own certificate, named by its path. */
  openSocket?(address: string, protocols: readonly string[], certificate: string): WebSocket;
  /** Begins the whole application anew. */
  restart?(): void;
}

/** Only in the phone app. */
export const phoneShell = () => (globalThis as { phoneShell?: PhoneShell }).phoneShell;
