import { it } from 'vitest';
import { playBadLuck } from './badLuck.ts';

it(
  'returns to a working hall with the right amounts after random network faults',
  () => playBadLuck(),
  600_000,
);
