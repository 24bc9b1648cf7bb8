import { defineConfig } from 'vitest/config';

/** The end-to-end tests: they play the built page in a real browser. */
export default defineConfig({
  test: {
    include: ['tools/journeys/*.journey.ts'],
    // Limits the number of browsers, because each draws without a graphics card. With more of them, the game would get
    // so slow that it believes the connection is lost.
    maxWorkers: 4,
    testTimeout: 180_000,
    hookTimeout: 60_000,
  },
});
