// npm run dev: serves the game, reloads the page after changes, and restarts the game server after changes of its code.

import { relative } from 'node:path';
import { buildContent, exitOnFailure, install, launch } from './steps.mjs';

await install();
exitOnFailure('content', await buildContent({ show: true }));
const { createLogger, createServer } = await import('vite');

const GAME_PORT = 8079;
// Uses its own data folder, because `npm start` may be running at the same time.
const options = ['--port', GAME_PORT, '--data', 'data/dev', ...process.argv.slice(2)];
const watched = ['server/main.ts', ...options];
const server = launch(['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', ...watched], {
  stdio: ['ignore', 'pipe', 'inherit'],
});
// hides the game server's address, because the page that it serves is an old build
server.stdout.on('data', (text) => process.stdout.write(String(text).replace(/^Open .*\n/m, '')));
const game = `http://localhost:${GAME_PORT}`;

/** Removes query strings from proxy errors: they contain guests' login codes, which work like passwords. */
const customLogger = createLogger();
const { error } = customLogger;
customLogger.error = (text, options) => error(text.replace(/(proxy error: [^?\s]*)\?\S*/, '$1'), options);

const page = await createServer({
  customLogger,
  server: {
    proxy: {
      '^/+(resource|qa|yxly|api|svr|pay|test)/': { target: game },
      '/gate': { target: game, ws: true },
    },
    // Ignores these folders at the top level only: some folders in `src` have the same names.
    watch: { ignored: (path) => /^(\.cache|data|dist|pictures)\b/.test(relative('.', path)) },
  },
});
await page.listen();
page.printUrls();

let building = false;
let changed = false;

/** Rebuilds the content. Also called when code changes, because new texts can need more characters in the fonts. */
async function rebuild() {
  changed = true;
  if (building) return;
  building = true;
  while (changed) {
    changed = false;
    const { code, output } = await buildContent();
    if (code !== 0) console.error(output);
  }
  building = false;
}

page.watcher.on('all', (_event, path) => {
  if (relative('.', path).startsWith('generated')) page.ws.send({ type: 'full-reload' });
  else rebuild();
});
