import { defineConfig } from 'vitest/config';

/** Whole ways through the game in a real browser, against the built page. */
export default defineConfig({
  test: {
    include: ['tools/journeys/*.journey.ts'],
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
