import { defineConfig } from 'vitest/config';

/** The end-to-end tests: they play the built page in a real browser. */
export default defineConfig({
  test: {
    include: ['tools/journeys/*.journey.ts'],
    // Each browser draws without a graphics card. If there were more, the game would take slow connections for lost
    // ones.
    maxWorkers: 4,
    testTimeout: 180_000,
    hookTimeout: 60_000,
  },
});
