import { createHash } from 'node:crypto';
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { compressible, contentTypes } from './contentTypes.ts';

/** The bundler puts a hash of the contents into these names, so that they can never change. */
const hashedName = /^\/assets\/.*-[\w-]{8}\.\w+$/;

/** Hands out the built page and nothing beside it. */
export class PageFiles {
  readonly #folder: string;
  /** The stand-in hosts exist only in tests. */
  readonly #closed: string;
  /** Shared by all who ask: whoever asks a thousand times and reads nothing costs no more than one. */
  readonly #bodies = new Map<string, Promise<Buffer>>();

  constructor(folder: string, test: boolean) {
    this.#folder = resolve(folder);
    this.#closed = test ? '' : join(this.#folder, 'hosts');
  }

  /** `host` is the name under which the page was found. */
  async answer(
    path: string,
    host: string,
    request: IncomingMessage,
    response: ServerResponse,
  ): Promise<void> {
    const file = request.method === 'GET' || request.method === 'HEAD' ? await this.#find(path) : undefined;
    const scripts = file && extname(file.path) === '.html' ? await ownScripts(file.path) : [];
    response.setHeader('content-security-policy', contentPolicy(scripts, host));
    if (!file) {
      response.writeHead(404, { 'content-type': 'text/plain; charset=utf-8' }).end('Not found\n');
      return;
    }
    const tag = `W/"${createHash('sha1').update(`${file.size}-${file.mtimeMs}`).digest('base64url')}"`;
    response.setHeader('etag', tag);
    response.setHeader('cache-control', hashedName.test(path) ? 'max-age=31536000, immutable' : 'no-cache');
    response.setHeader('vary', 'accept-encoding');
    if (request.headers['if-none-match'] === tag) {
      response.writeHead(304).end();
      return;
    }
    const type = extname(file.path);
    const encoding = compressible.has(type) ? bestEncoding(request.headers['accept-encoding']) : undefined;
    const body = await this.#read(file.path, tag, encoding);
    if (encoding) response.setHeader('content-encoding', encoding);
    response.setHeader('content-type', contentTypes[type] ?? 'application/octet-stream');
    response.setHeader('content-length', body.length);
    response.end(request.method === 'HEAD' ? undefined : body);
  }

  /** "/" is the game's page; a page may be asked for without its ending, as in "/gallery". */
  async #find(path: string) {
    const wanted = join(this.#folder, path === '/' ? 'index.html' : path);
    if (!wanted.startsWith(this.#folder + sep) || wanted.includes('\0')) return undefined;
    if (this.#closed && wanted.startsWith(this.#closed)) return undefined;
    for (const candidate of extname(wanted) ? [wanted] : [`${wanted}.html`, wanted]) {
      const found = await stat(candidate).catch(() => undefined);
      if (found?.isFile()) return { path: candidate, size: found.size, mtimeMs: found.mtimeMs };
    }
    return undefined;
  }

  #read(path: string, tag: string, encoding: keyof typeof pack | undefined): Promise<Buffer> {
    const key = `${encoding} ${tag} ${path}`;
    let body = this.#bodies.get(key);
    if (!body) {
      body = readFile(path).then((plain) => (encoding ? pack[encoding](plain) : plain));
      this.#bodies.set(key, body);
      // A file that vanished while it was read must be looked for again.
      body.catch(() => this.#bodies.delete(key));
    }
    return body;
  }
}

const pack = {
  // The highest quality takes seconds for the game's bundle, and gains little.
  br: (plain: Buffer) =>
    promisify(brotliCompress)(plain, { params: { [constants.BROTLI_PARAM_QUALITY]: 7 } }),
  gzip: (plain: Buffer) => promisify(gzip)(plain),
};

function bestEncoding(accepted: string | string[] | undefined): keyof typeof pack | undefined {
  const names = String(accepted ?? '').split(/[\s,;]+/);
  return names.includes('br') ? 'br' : names.includes('gzip') ? 'gzip' : undefined;
}

/** What a page's policy has to say of the scripts that stand in the page itself. */
async function ownScripts(path: string): Promise<string[]> {
  const scripts = (await readFile(path, 'utf8')).matchAll(/<script>(.*?)<\/script>/gs);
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
