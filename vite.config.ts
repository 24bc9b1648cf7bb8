import { defineConfig } from 'vite';
import { pagePicture } from './tools/content/page-picture.ts';

/** The game package is a script of its own, which the application asks for by its address. */
const gamePackage = { source: 'src/game/index.ts', built: 'assets/game.js' };

/** The stand-in hosts. The server hands out their folder only when it runs for tests. */
const hosts = {
  'hosts/phone': 'hosts/phone.html',
  'hosts/phone/start': 'hosts/phone/start.html',
  'hosts/phone/worker': 'hosts/phone/worker.ts',
};

export default defineConfig(({ command }) => ({
  publicDir: 'generated',
  plugins: [pagePicture()],
  define: {
    __GAME_PACKAGE__: JSON.stringify(`/${command === 'serve' ? gamePackage.source : gamePackage.built}`),
  },
  build: {
    modulePreload: { polyfill: false },
    chunkSizeWarningLimit: 1000,
    rolldownOptions: {
      input: {
        index: 'index.html',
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
