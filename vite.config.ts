import { defineConfig, type Plugin } from 'vite';
import { pagePicture } from './tools/content/page-picture.ts';

/**
 * The game package is a script of its own, which the application asks for by its address. Each build has another, also
 * one in which only a price has changed: so a page knows by it whether it is the server's page still.
 */
const gamePackage = { source: 'src/game/index.ts', built: `assets/game.${Date.now().toString(36)}.js` };

/**
 * Pages that were kept from before the build stood in the package's name still ask for it by this one, for ever. They
 * begin anew too, and get no answer meanwhile: they would ask again and begin anew again, which on a slow line never ends.
 * Where a proxy keeps such a page, it begins anew every ten seconds, as in `index.html`.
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

/** The stand-in hosts. The server hands out their folder only when it runs for tests. */
const hosts = {
  'hosts/mini-game': 'hosts/mini-game.html',
  'hosts/mini-game/worker': 'hosts/mini-game/worker.ts',
  'hosts/phone': 'hosts/phone.html',
  'hosts/phone/begin': 'hosts/phone/begin.ts',
  'hosts/phone/worker': 'hosts/phone/worker.ts',
};

/** Scripts that come later are announced on the page. Where there is none, they come without. */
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
    // What is younger than iOS 15 the tests refuse. As a target it would turn all private fields into slow maps.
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
