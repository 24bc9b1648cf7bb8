import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, posix } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { listFiles } from '../tools/content/listFiles.ts';
import { compressible, contentTypes } from './contentTypes.ts';

/** The bundler puts a hash of the contents into these names, so that they can never change. */
const hashedName = /^\/assets\/.*-[\w-]{8}\.\w+$/;

interface PageFile {
  type: string;
  plain: Buffer;
  tag: string;
  /** Compressed once, however many ask for it. */
  readonly packed: Partial<Record<keyof typeof pack, Promise<Buffer>>>;
}

/**
 * The built page, in memory as it was when the server started: the next one can be built into its folder while players
 * still use this one.
 */
export class PageFiles {
  readonly #files = new Map<string, PageFile>();

  /** The simulated hosts exist only in tests. */
  constructor(folder: string, test: boolean) {
    const names = existsSync(folder) ? listFiles(folder) : [];
    for (const name of names) {
      if (!test && name.startsWith('hosts/')) continue;
      const plain = readFileSync(join(folder, name));
      const tag = `W/"${createHash('sha1').update(plain).digest('base64url')}"`;
      this.#files.set(`/${name}`, { type: extname(name), plain, tag, packed: {} });
    }
  }

  /** `host` is the name under which the page was found. */
  async answer(
    path: string,
    host: string,
    request: IncomingMessage,
    response: ServerResponse,
  ): Promise<void> {
    const file = request.method === 'GET' || request.method === 'HEAD' ? this.#find(path) : undefined;
    const scripts = file?.type === '.html' ? ownScripts(file) : [];
    response.setHeader('content-security-policy', contentPolicy(scripts, host));
    if (!file) {
      response.writeHead(404, { 'content-type': 'text/plain; charset=utf-8' }).end('Not found\n');
      return;
    }
    const { type, tag } = file;
    response.setHeader('etag', tag);
    response.setHeader('cache-control', hashedName.test(path) ? 'max-age=31536000, immutable' : 'no-cache');
    response.setHeader('vary', 'accept-encoding');
    if (request.headers['if-none-match'] === tag) {
      response.writeHead(304).end();
      return;
    }
    const encoding = compressible.has(type) ? bestEncoding(request.headers['accept-encoding']) : undefined;
    const body = await bodyOf(file, encoding);
    if (encoding) response.setHeader('content-encoding', encoding);
    response.setHeader('content-type', contentTypes[type] ?? 'application/octet-stream');
    response.setHeader('content-length', body.length);
    response.end(request.method === 'HEAD' ? undefined : body);
  }

  /** "/" is the game's page; a page may be asked for without its ending, as in "/gallery". */
  #find(path: string) {
    const name = path === '/' ? '/index.html' : posix.normalize(path);
    return this.#files.get(name) ?? this.#files.get(`${name}.html`);
  }
}

const pack = {
  // The highest quality takes seconds for the game's bundle, and gains little.
  br: (plain: Buffer) =>
    promisify(brotliCompress)(plain, { params: { [constants.BROTLI_PARAM_QUALITY]: 7 } }),
  gzip: (plain: Buffer) => promisify(gzip)(plain),
};

function bodyOf({ plain, packed }: PageFile, encoding?: keyof typeof pack) {
  if (!encoding) return plain;
  packed[encoding] ??= pack[encoding](plain);
  return packed[encoding];
}

function bestEncoding(accepted: string | string[] | undefined): keyof typeof pack | undefined {
  const names = String(accepted ?? '').split(/[\s,;]+/);
  return names.includes('br') ? 'br' : names.includes('gzip') ? 'gzip' : undefined;
}

/** What a page's policy has to say of the scripts that stand in the page itself. */
function ownScripts({ plain }: PageFile): string[] {
  const scripts = plain.toString().matchAll(/<script>(.*?)<\/script>/gs);
  return Array.from(scripts, ([, text]) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`);
}

/**
 * No code from text, so that the game keeps running on hosts that forbid it. The renderer makes its workers and
 * pictures from blobs and tries data addresses.
 */
function contentPolicy(scripts: string[], host: string): string {
  return [
    "default-src 'self'",
    ["script-src 'self'", ...scripts].join(' '),
    "worker-src 'self' blob:",
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' data: blob:",
    "media-src 'self' data: blob:",
    "font-src 'self' data: blob:",
    `connect-src 'self' ws://${host} wss://${host} data: blob:`,
    "object-src 'none'",
  ].join('; ');
}
