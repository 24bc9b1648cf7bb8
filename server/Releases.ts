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
/** Travels with the stand-in for the phone app. */
const INSTALLED = '/hosts/phone/project.manifest';

type Files = Map<string, Buffer>;

/** For tests: the built page as a phone app brings it along, and what has been released since; for a mini-game, its pack. */
export class Releases {
  readonly #page: string;
  /** The phone installs the app anew after each start of the server, which forgets its releases. */
  readonly #started = Date.now();
  #count = 0;
  /** Texts that differ from the built page, by their paths. */
  #changes: Record<string, string> = {};
  #damaged: readonly string[] = [];
  /** The newest release as it goes over the line; read when a phone asks. */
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
    // the app's first page stays as it is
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
