import { readReply } from '../../network/http.ts';

/** A file of an update. `md5` and `size` describe the download, before it is unpacked. */
export interface Asset {
  md5: string;
  size: number;
  /** True if the file must be unpacked with gzip. */
  compressed?: boolean;
}

/** Describes one version of the game's files. */
export interface Manifest {
  version: string;
  /** Address of the folder with the files; ends in a slash. */
  packageUrl: string;
  remoteManifestUrl: string;
  remoteVersionUrl: string;
  /** The files of this version, by path. */
  assets: Record<string, Asset>;
  /** Folders of the installed updates, the newest first. */
  searchPaths: string[];
}

/** Format of a version. It contains no slashes, because the version is also the name of a folder. */
const VERSION = /^\w+([.-]\w+)*$/;

/** True if no entry of `assets` is empty. */
const hasAllEntries = ({ assets = {} }: Partial<Manifest>) =>
  assets !== null && Object.values(assets).every(Boolean);

/**
 * Reads a manifest. Returns null if the text isn't a manifest. Missing fields get empty values, because the file
 * `version.manifest` contains only a version.
 */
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

/** True if updates from this address are accepted. They contain code, so only HTTPS and this device are trusted. */
export function isTrusted(address: string) {
  const { protocol, hostname } = new URL(address);
  return protocol === 'https:' || ['localhost', '127.0.0.1', '[::1]'].includes(hostname);
}

/** True if the path stays inside the folder to which it is added. */
export const isInside = (path: string) =>
  !/[\\:]/.test(path) && path.split('/').every((part) => !['', '.', '..'].includes(part));
