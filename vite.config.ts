import { defineConfig, type Plugin } from 'vite';
import { pagePicture } from './tools/content/page-picture.ts';

/**
 * The game package is a separate script. Each build gives it a new address. A page of an older build then doesn't find
 * its package any more, and reloads.
 */
const gamePackage = { source: 'src/game/index.ts', built: `assets/game.${Date.now().toString(36)}.js` };

/**
 * Pages of older builds load the game package from `assets/game.js`, and browsers may still have such pages in their
 * caches. This plugin creates a script at that address that reloads the page. If a proxy keeps sending the old page, it
 * reloads only every ten seconds.
 *
 * The script never finishes loading. Otherwise, the old page would load it again, and the reload would start from the
 * beginning.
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

/**
 * Before a script loads another one, code of Vite adds a preload link to the page. This plugin turns that off in
 * workers, which have no page.
 */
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
    // Don't choose a lower target for iOS 15: all private fields would become slow `WeakMap`s. Instead, tests reject
    // functions that iOS 15 lacks.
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
