import { defineConfig } from 'vitest/config';

/** Whole ways through the game in a real browser, against the built page. */
export default defineConfig({
  test: {
    include: ['tools/journeys/*.journey.ts'],
    // Each draws without a graphics card. More at once would only slow each other down, until the game takes a line
    // for dead that is not.
    maxWorkers: 4,
    testTimeout: 180_000,
    hookTimeout: 60_000,
  },
});
