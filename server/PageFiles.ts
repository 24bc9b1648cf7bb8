import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, posix } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { listFiles } from '../tools/content/listFiles.ts';
import { compressible, contentTypes } from './contentTypes.ts';

/** Files whose names contain a hash of their contents. They never change, so browsers can cache them for good. */
const hashedName = /^\/assets\/.*-[\w-]{8}\.\w+$/;

interface PageFile {
  type: string;
  plain: Buffer;
  tag: string;
  /** The file, compressed in each way that a browser has already requested. */
  readonly packed: Partial<Record<keyof typeof pack, Promise<Buffer>>>;
}

/** Serves the built page from memory, so that a new build can replace the files on disk. */
export class PageFiles {
  readonly #files = new Map<string, PageFile>();

  /** The simulators in `hosts/` are only served if `test` is true. */
  constructor(folder: string, test: boolean) {
    const names = existsSync(folder) ? listFiles(folder) : [];
    for (const name of names) {
      if (!test && name.startsWith('hosts/')) continue;
      const plain = readFileSync(join(folder, name));
      const tag = `W/"${createHash('sha1').update(plain).digest('base64url')}"`;
      this.#files.set(`/${name}`, { type: extname(name), plain, tag, packed: {} });
    }
  }

  /** Answers a request for a file. `host` is the server's name in the page's address. */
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

  /** Returns the file for a path. "/" is the game's page. The ending ".html" can be left out, as in "/gallery". */
  #find(path: string) {
    const name = path === '/' ? '/index.html' : posix.normalize(path);
    return this.#files.get(name) ?? this.#files.get(`${name}.html`);
  }
}

const pack = {
  // with the highest quality, compressing the game's script would take seconds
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

/** Returns the hashes of a page's inline scripts, which its content security policy must list. */
function ownScripts({ plain }: PageFile): string[] {
  const scripts = plain.toString().matchAll(/<script>(.*?)<\/script>/gs);
  return Array.from(scripts, ([, text]) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`);
}

/** Returns the content security policy of a page. The renderer needs `blob:` and `data:` addresses. */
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
