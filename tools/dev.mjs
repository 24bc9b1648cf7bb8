// npm run dev: the page reloads when anything that it is made of changes; the game server starts anew.

import { relative } from 'node:path';
import { buildContent, exitOnFailure, install, launch } from './steps.mjs';

await install();
exitOnFailure('content', await buildContent({ show: true }));
const { createLogger, createServer } = await import('vite');

const GAME_PORT = 8079;
// Accounts of its own: `npm start` may run beside it.
const options = ['--port', GAME_PORT, '--data', 'data/dev', ...process.argv.slice(2)];
const watched = ['server/main.ts', ...options];
const server = launch(['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', ...watched], {
  stdio: ['ignore', 'pipe', 'inherit'],
});
// Its own address shows the page as it was last built.
server.stdout.on('data', (text) => process.stdout.write(String(text).replace(/^Open .*\n/m, '')));
const game = `http://localhost:${GAME_PORT}`;

/** An address that the proxy could not reach is printed without its values: a guest's code is like a password. */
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
    // Only these, not the folders of the same name in the source.
    watch: { ignored: (path) => /^(\.cache|data|dist|pictures)\b/.test(relative('.', path)) },
  },
});
await page.listen();
page.printUrls();

let building = false;
let changed = false;

/** The content depends on code too: the typefaces hold only the characters that are used somewhere. */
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
