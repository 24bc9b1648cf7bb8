// npm run dev: the page reloads when anything that it is made of changes; the game server starts anew.

import { buildContent, install, launch, must } from './steps.mjs';

install();
must('content', await buildContent({ show: true }));
const { createServer } = await import('vite');

const GAME_PORT = 8079;
const watched = ['server/main.ts', '--port', GAME_PORT, ...process.argv.slice(2)];
const server = launch(['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', ...watched], {
  stdio: ['ignore', 'pipe', 'inherit'],
});
// Its own address shows the page as it was last built.
server.stdout.on('data', (text) => process.stdout.write(String(text).replace(/^Open .*\n/m, '')));
const game = `http://localhost:${GAME_PORT}`;

const page = await createServer({
  server: {
    proxy: {
      '^/+(resource|qa|yxly|api|svr|pay|test)/': { target: game },
      '/gate': { target: game, ws: true },
    },
    watch: { ignored: ['.cache', 'data', 'dist', 'pictures'].map((folder) => `**/${folder}/**`) },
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
  if (path.includes('/generated/')) page.ws.send({ type: 'full-reload' });
  else rebuild();
});
