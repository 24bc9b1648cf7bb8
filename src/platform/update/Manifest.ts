import { readReply } from '../../network/http.ts';

/** A file as it goes over the line. */
export interface Asset {
  md5: string;
  size: number;
  /** To be unpacked with gzip. */
  compressed?: boolean;
}

/** A version of the game's files. */
export interface Manifest {
  version: string;
  /** Where its files lie; ends in a slash. */
  packageUrl: string;
  remoteManifestUrl: string;
  remoteVersionUrl: string;
  /** By their paths. */
  assets: Record<string, Asset>;
  /** Folders with what came later than the app, the newest first. */
  searchPaths: string[];
}

/** It also names a folder. */
const VERSION = /^\w+([.-]\w+)*$/;

/** The short manifest lists no files. */
const hasAllEntries = ({ assets = {} }: Partial<Manifest>) =>
  assets !== null && Object.values(assets).every(Boolean);

/** Nothing when the text is no manifest. The short one, with the version alone, lacks the rest. */
export function readManifest(text: string): Manifest | null {
  const found = readReply<Partial<Manifest>>(text);
  if (typeof found?.version !== 'string' || !VERSION.test(found.version)) return null;
  if (!hasAllEntries(found)) return null;
  return {
    packageUrl: '',
    remoteManifestUrl: '',
    remoteVersionUrl: '',
    assets: {},
    searchPaths: [],
    ...(found as { version: string }),
  };
}

/** Files of the game can be code: they come over a line that nobody can change, or from this machine. */
export function isTrusted(address: string) {
  const { protocol, hostname } = new URL(address);
  return protocol === 'https:' || ['localhost', '127.0.0.1', '[::1]'].includes(hostname);
}

/** Stays below the folder to which it is added. */
export const isInside = (path: string) =>
  !/[\\:]/.test(path) && path.split('/').every((part) => !['', '.', '..'].includes(part));
