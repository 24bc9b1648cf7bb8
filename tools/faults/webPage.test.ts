import { it } from 'vitest';
import { playWithFaults } from './randomFaults.ts';

it(
  'returns to a working hall with the right amounts after random network faults',
  () => playWithFaults(),
  600_000,
);
