import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,server,art,sound,rules,tools,resources}/**/*.test.ts'],
    setupFiles: ['tools/vitest.setup.ts'],
    // tests are slow on a busy machine, so this limit is high: it should only stop tests that hang
    testTimeout: 30_000,
    // the game's log is long, so it is shown only if a test fails
    silent: 'passed-only',
    // bundles the 800 files of the renderer into one, which saves time in each test file
    deps: { optimizer: { ssr: { enabled: true, include: ['pixi.js', 'pixi.js/unsafe-eval'] } } },
  },
});
