import { defineConfig, type Plugin } from 'vite';
import { pagePicture } from './tools/content/page-picture.ts';

/** Source of the game package, and its address, which differs in each build. */
const gamePackage = { source: 'src/game/index.ts', built: `assets/game.${Date.now().toString(36)}.js` };

/**
 * Adds `assets/game.js`, a script that only reloads the page. Browsers can still have pages of older builds in their
 * caches. These pages request this script, and the reload replaces them with the current page.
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

/** Simulators of the mini-game and phone hosts. The server serves their folder only with `--test`. */
const hosts = {
  'hosts/mini-game': 'hosts/mini-game.html',
  'hosts/mini-game/worker': 'hosts/mini-game/worker.ts',
  'hosts/phone': 'hosts/phone.html',
  'hosts/phone/begin': 'hosts/phone/begin.ts',
  'hosts/phone/worker': 'hosts/phone/worker.ts',
};

/** Keeps Vite from adding preload links in workers, which have no page. */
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
    // don't choose a lower target for iOS 15: all private fields would become slow `WeakMap`s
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
