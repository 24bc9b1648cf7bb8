import { existsSync } from 'node:fs';
import { defineConfig } from 'vite';

/** The game package is a script of its own, which the application asks for by this address. */
const gamePackage = { source: 'src/game/index.ts', built: 'assets/game.js' };

const entries = { index: 'index.html', gallery: 'gallery.html', game: gamePackage.source };
const sources = { ...entries, index: 'src/app/main.ts', gallery: 'gallery/main.ts' };
const input = Object.fromEntries(
  Object.entries(entries).filter(([name]) => existsSync(sources[name as keyof typeof sources])),
);

export default defineConfig(({ command }) => ({
  publicDir: 'generated',
  define: {
    __GAME_PACKAGE__: JSON.stringify(`/${command === 'serve' ? gamePackage.source : gamePackage.built}`),
  },
  build: {
    modulePreload: { polyfill: false },
    chunkSizeWarningLimit: 1000,
    rolldownOptions: {
      input,
      output: {
        entryFileNames: ({ name }) => (name === 'game' ? gamePackage.built : 'assets/[name]-[hash].js'),
      },
    },
  },
}));
