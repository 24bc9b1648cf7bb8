import { defineConfig, type Plugin } from 'vite';
import { pagePicture } from './tools/content/page-picture.ts';

/**
 * The game package is a separate script, which the application loads by its address. Each build has a new address, even
 * if only a price has changed. Pages of an older build don't find theirs any more, and reload.
 */
const gamePackage = { source: 'src/game/index.ts', built: `assets/game.${Date.now().toString(36)}.js` };

/**
 * Builds once named the game package `assets/game.js`. Pages from that time can still be in caches, so this file
 * reloads them. It never finishes loading: otherwise, the old page would request it again and restart the reload, which
 * on a slow connection might never end. If a proxy keeps sending the old page, it reloads only every ten seconds, as in
 * `index.html`.
 */
const formerPackage: Plugin = {
  name: 'former-package',
  generateBundle() {
    this.emitFile({
      type: 'asset',
      fileName: 'assets/game.js',
      source: `setTimeout(() => location.reload(), history.state ? 10_000 : 0);
history.replaceState('anew', '');
await new Promise(() => {});
`,
    });
  },
};

/** Simulators of the game's other hosts. The server serves their folder only with `--test`. */
const hosts = {
  'hosts/mini-game': 'hosts/mini-game.html',
  'hosts/mini-game/worker': 'hosts/mini-game/worker.ts',
  'hosts/phone': 'hosts/phone.html',
  'hosts/phone/begin': 'hosts/phone/begin.ts',
  'hosts/phone/worker': 'hosts/phone/worker.ts',
};

/** The page gets a link to preload each script that is loaded later. A worker has no page, so this is skipped there. */
const announceOnPage: Plugin = {
  name: 'announce-on-page',
  transform: {
    filter: { id: /vite\/preload-helper/ },
    handler: (code) => code.replace('deps.length > 0', '$& && globalThis.document'),
  },
};

export default defineConfig(({ command }) => ({
  publicDir: 'generated',
  plugins: [pagePicture(), announceOnPage, formerPackage],
  define: {
    __GAME_PACKAGE__: JSON.stringify(`/${command === 'serve' ? gamePackage.source : gamePackage.built}`),
  },
  build: {
    // Tests reject functions that iOS 15 lacks. An older target would turn all private fields into slow maps.
    target: 'es2022',
    cssTarget: ['ios15', 'chrome92'],
    modulePreload: { polyfill: false },
    chunkSizeWarningLimit: 1000,
    rolldownOptions: {
      input: {
        index: 'index.html',
        phone: 'phone.html',
        gallery: 'gallery.html',
        bench: 'bench.html',
        game: gamePackage.source,
        ...hosts,
      },
      output: {
        entryFileNames({ name }) {
          if (name === 'game') return gamePackage.built;
          return name in hosts ? '[name].js' : 'assets/[name]-[hash].js';
        },
      },
    },
  },
}));
