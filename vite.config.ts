import { defineConfig } from 'vite';

export default defineConfig({
  publicDir: 'generated',
  build: {
    modulePreload: { polyfill: false },
    chunkSizeWarningLimit: 1000,
    rolldownOptions: { input: ['index.html', 'gallery.html'] },
  },
});
