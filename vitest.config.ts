import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,server,art,sound,tools,resources}/**/*.test.ts'],
    setupFiles: ['tools/vitest.setup.ts'],
  },
});
