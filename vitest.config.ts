import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,server,art,sound,rules,tools,resources}/**/*.test.ts'],
    setupFiles: ['tools/vitest.setup.ts'],
    // long enough that only tests that hang are stopped, even on a busy machine
    testTimeout: 30_000,
    // the game's log is long, so it is shown only if a test fails
    silent: 'passed-only',
    // Bundles the 800 files of the renderer into one. Otherwise, every test file would load them all.
    deps: { optimizer: { ssr: { enabled: true, include: ['pixi.js', 'pixi.js/unsafe-eval'] } } },
  },
});
