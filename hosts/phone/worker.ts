/**
 * Serves the game's files from the phone's search paths: those of an update take the place of those that came with the
 * app, scripts too.
 */

import { contentTypes } from '../../server/contentTypes.ts';
import { kept, PACKAGE, SEARCH_PATHS } from './Disk.ts';

/** What a worker of this kind has, beside what every script has. */
interface ServingWorker {
  skipWaiting(): Promise<void>;
  addEventListener(
    type: 'install' | 'fetch',
    heard: (event: { request: Request; respondWith(answer: Promise<Response>): void }) => void,
  ): void;
}
const worker = globalThis as unknown as ServingWorker;

async function find(request: Request): Promise<Response> {
  const { pathname } = new URL(request.url);
  const searchPaths: string[] = JSON.parse(
    new TextDecoder().decode(await kept.readStored(SEARCH_PATHS)) || '[]',
  );
  for (const place of searchPaths) {
    if (place === PACKAGE) break;
    const file = await kept.readStored(place + decodeURI(pathname).slice(1));
    if (!file) continue;
    const type = contentTypes[/\.\w+$/.exec(pathname)?.[0] ?? ''] ?? 'application/octet-stream';
    return new Response(file, { headers: { 'content-type': type } });
  }
  return fetch(request);
}

worker.addEventListener('install', () => worker.skipWaiting());
worker.addEventListener('fetch', (event) => {
  const { method, url } = event.request;
  const isFile = method === 'GET' && new URL(url).origin === location.origin;
  if (isFile) event.respondWith(find(event.request));
});
