/**
 * Serves the game's files from the phone's search paths. Files from updates, including scripts, replace those that were
 * installed with the app.
 */

import '../../src/engine/page/olderBrowsers.ts';
import { contentTypes } from '../../server/contentTypes.ts';
import { kept, PACKAGE, SEARCH_PATHS } from './Disk.ts';

/** Functions that only service workers have. */
interface ServingWorker {
  skipWaiting(): Promise<void>;
  addEventListener(
    type: 'install' | 'fetch',
    heard: (event: { request: Request; respondWith(answer: Promise<Response>): void }) => void,
  ): void;
}
const worker = globalThis as unknown as ServingWorker;

const textOf = (bytes: Uint8Array | undefined) => new TextDecoder().decode(bytes);

/** Returns a file from the installed updates, or undefined if no update contains it. */
async function findUpdated(path: string) {
  const searchPaths: string[] = JSON.parse(textOf(await kept.readStored(SEARCH_PATHS)));
  for (const place of searchPaths.slice(0, searchPaths.indexOf(PACKAGE))) {
    const file = await kept.readStored(place + path);
    if (file) return file;
  }
  return undefined;
}

async function openPage(path: string) {
  const [updated, packaged] = await Promise.all([findUpdated(path), fetch(`/${path}`)]);
  const text = updated ? textOf(updated) : await packaged.text();
  // Updated pages are stored without headers. So this adds the headers of the page that was installed with the app.
  const headers = ['content-type', 'content-security-policy'].map((name) => [
    name,
    packaged.headers.get(name) ?? '',
  ]);
  return new Response(text.replace('<head>', '$&<script src="/hosts/phone/begin.js"></script>'), {
    headers: headers as [string, string][],
  });
}

async function openFile(path: string, request: Request) {
  const updated = await findUpdated(path);
  const type = contentTypes[/\.\w+$/.exec(path)?.[0] ?? ''] ?? 'application/octet-stream';
  return updated ? new Response(updated, { headers: { 'content-type': type } }) : fetch(request);
}

worker.addEventListener('install', () => worker.skipWaiting());
worker.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  // the app's files have a file ending, and are not in the folder /resource/
  const isFile = /\.\w+$/.test(pathname) && !pathname.startsWith('/resource/');
  if (request.method !== 'GET' || origin !== location.origin || !isFile) return;
  const path = decodeURI(pathname).replace(/^\/(hosts\/phone\/)?/, '');
  event.respondWith(path.endsWith('.html') ? openPage(path) : openFile(path, request));
});
