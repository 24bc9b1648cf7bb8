import { once } from 'node:events';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { request } from 'node:http';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { GameServer } from './GameServer.ts';

const folder = mkdtempSync(join(tmpdir(), 'page-'));
const page = join(folder, 'dist');
let server: GameServer;
let port = 0;

beforeAll(async () => {
  mkdirSync(join(page, 'assets'), { recursive: true });
  writeFileSync(join(folder, 'package.json'), '{"secret": true}');
  mkdirSync(join(folder, 'dist-old'));
  writeFileSync(join(folder, 'dist-old', 'old.txt'), 'secret');
  writeFileSync(join(page, 'index.html'), '<title>云霄猎影</title>'.repeat(50));
  writeFileSync(join(page, 'gallery.html'), 'gallery');
  writeFileSync(join(page, 'assets', 'main-Ab3_x-9z.js'), 'run();');
  writeFileSync(join(page, 'sky.webp'), 'sky');
  mkdirSync(join(page, 'hosts'));
  writeFileSync(join(page, 'hosts', 'phone.html'), 'only in tests');
  writeFileSync(join(page, 'long.webp'), Buffer.alloc(2_000_000));
  server = new GameServer({ page, data: join(folder, 'data') });
  port = await server.listen(0);
});

afterAll(async () => {
  await server.close();
  rmSync(folder, { recursive: true });
});

/** Requests the path exactly as given, unlike `fetch`. */
function statusOf(path: string): Promise<number | undefined> {
  return new Promise((resolve, reject) => {
    request({ port, path }, (response) => resolve(response.resume().statusCode))
      .on('error', reject)
      .end();
  });
}

test('sends the page and its files with content type, compression and caching', async () => {
  const start = await fetch(`http://localhost:${port}/?from=test`, {
    headers: { 'accept-encoding': 'gzip' },
  });
  expect(start.headers.get('content-encoding')).toBe('gzip');
  expect(start.headers.get('content-type')).toContain('text/html');
  expect(start.headers.get('content-security-policy')).not.toContain("'unsafe-eval'");
  expect(await start.text()).toContain('云霄猎影');

  const tag = start.headers.get('etag') ?? '';
  const again = await fetch(`http://localhost:${port}/`, { headers: { 'if-none-match': tag } });
  expect(again.status).toBe(304);

  const script = await fetch(`http://localhost:${port}/assets/main-Ab3_x-9z.js`);
  expect(script.headers.get('cache-control')).toContain('immutable');
  expect((await fetch(`http://localhost:${port}/sky.webp`)).headers.get('content-type')).toBe('image/webp');
  expect(await (await fetch(`http://localhost:${port}/gallery`)).text()).toBe('gallery');
});

test('keeps serving the page from its start while a new one is built', async () => {
  const read = async () => (await fetch(`http://localhost:${port}/gallery`)).text();
  writeFileSync(join(page, 'gallery.html'), 'new');
  const changed = await read();
  rmSync(join(page, 'gallery.html'));
  expect([changed, await read()]).toEqual(['gallery', 'gallery']);
});

test('keeps a file in memory only once for a hundred requests', async () => {
  const before = process.memoryUsage().arrayBuffers;
  const reader = connect(port, 'localhost').pause();
  reader.write('GET /long.webp HTTP/1.1\r\nHost: x\r\n\r\n'.repeat(100));
  await once(reader, 'connect');
  for (let i = 0; i < 5; i++) await (await fetch(`http://localhost:${port}/long.webp`)).arrayBuffer();
  expect(process.memoryUsage().arrayBuffers - before).toBeLessThan(100_000_000);
  reader.destroy();
});

test.each([
  '/nowhere',
  '/assets',
  '/../package.json',
  '/%2e%2e/package.json',
  '/..%2fpackage.json',
  '/assets/../../package.json',
  '/../dist-old/old.txt',
  '/hosts/phone',
  '/assets/..//hosts/phone.html',
  '/%00',
  '/%ff',
])('%s is not found', async (path) => {
  expect(await statusOf(path)).toBe(404);
});
