import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Manifest } from '../src/platform/update/Manifest.ts';
import { listFiles } from '../tools/content/listFiles.ts';
import { compressible } from './contentTypes.ts';
import { makeResourcePack } from './resourcePack.ts';

const FOLDER = /^\/resource\/yxly\/res\/([\w.-]+)\/yxly\/(.+)$/;
const PACK = /^\/resource\/yxly\/res\/\d+\/res\.zip$/;
/** Path of the manifest that is installed with the simulated phone app. */
const INSTALLED = '/hosts/phone/project.manifest';

type Files = Map<string, Buffer>;

/** Files that the simulators download. */
export class Releases {
  readonly #page: string;
  /** Start time of the server. When it changes, the simulator installs the phone app again. */
  readonly #started = Date.now();
  #count = 0;
  /** New contents of the files that releases have changed, by path. All other files come from the last build. */
  #changes: Record<string, string> = {};
  #damaged: readonly string[] = [];
  /** Files of the newest release, compressed. They are read at the first request. */
  #files: Files | undefined;
  #pack: Buffer | undefined;

  constructor(page: string) {
    this.#page = page;
  }

  get version() {
    return `1.0.${this.#count}`;
  }

  publish(changes: Record<string, string>, damaged: readonly string[]) {
    this.#count++;
    this.#changes = { ...this.#changes, ...changes };
    this.#damaged = damaged;
    this.#files = undefined;
  }

  answer(path: string, page: string): Buffer | undefined {
    if (path === INSTALLED) return writeManifest('1.0.0', '', this.#read({}), { installed: this.#started });
    if (PACK.test(path)) {
      this.#pack ??= makeResourcePack(this.#page);
      return this.#pack;
    }
    const [, appVersion, name] = FOLDER.exec(path) ?? [];
    if (!name) return undefined;
    const folder = `${page}/resource/yxly/res/${appVersion}/yxly/`;
    if (name === 'version.manifest') return writeManifest(this.version, folder, new Map());
    this.#files ??= this.#read(this.#changes);
    if (name === 'project.manifest') return writeManifest(this.version, folder, this.#files);
    return this.#damaged.includes(name) ? Buffer.from('damaged') : this.#files.get(name);
  }

  #read(changes: Record<string, string>): Files {
    // updates never replace the page that starts the app
    const names = listFiles(this.#page).filter((name) => !name.startsWith('hosts/') && name !== 'phone.html');
    return new Map(
      [...new Set([...names, ...Object.keys(changes)])].map((name) => {
        const bytes = name in changes ? Buffer.from(changes[name]) : readFileSync(join(this.#page, name));
        return [name, isCompressed(name) ? gzipSync(bytes) : bytes];
      }),
    );
  }
}

const isCompressed = (name: string) => compressible.has(extname(name));

function writeManifest(version: string, folder: string, files: Files, more = {}) {
  const assets: Manifest['assets'] = {};
  for (const [name, bytes] of files) {
    const md5 = createHash('md5').update(bytes).digest('hex');
    assets[name] = { md5, size: bytes.length, compressed: isCompressed(name) };
  }
  const manifest: Manifest = {
    version,
    packageUrl: folder,
    remoteManifestUrl: `${folder}project.manifest`,
    remoteVersionUrl: `${folder}version.manifest`,
    assets,
    searchPaths: [],
  };
  return Buffer.from(JSON.stringify({ ...manifest, ...more }));
}
