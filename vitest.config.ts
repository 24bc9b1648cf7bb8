import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,server,art,sound,rules,tools,resources}/**/*.test.ts'],
    setupFiles: ['tools/vitest.setup.ts'],
    // Only a test that hangs should fail of time, on a busy machine too.
    testTimeout: 30_000,
    // the game's log is long; it shows where a test has failed
    silent: 'passed-only',
    // One file in place of the renderer's 800, which every test file would load anew.
    deps: { optimizer: { ssr: { enabled: true, include: ['pixi.js', 'pixi.js/unsafe-eval'] } } },
  },
});
