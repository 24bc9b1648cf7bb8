import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,server,art,sound,rules,tools,resources}/**/*.test.ts'],
    setupFiles: ['tools/vitest.setup.ts'],
    // long enough that only tests that hang are stopped, even on a busy machine
    testTimeout: 30_000,
    // the game's log is long, so it is shown only if a test fails
    silent: 'passed-only',
    // bundles the 800 files of the renderer into one, which saves time in each test file
    deps: { optimizer: { ssr: { enabled: true, include: ['pixi.js', 'pixi.js/unsafe-eval'] } } },
  },
});
