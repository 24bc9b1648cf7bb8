import { defineConfig } from 'vitest/config';

/** The end-to-end tests: they play the built page in a real browser. */
export default defineConfig({
  test: {
    include: ['tools/journeys/*.journey.ts'],
    // with more browsers at once, the game would be too slow for the tests
    maxWorkers: 4,
    testTimeout: 180_000,
    hookTimeout: 60_000,
  },
});
