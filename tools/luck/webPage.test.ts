import { it } from 'vitest';
import { playBadLuck } from './badLuck.ts';

it('brings an unlucky player back into the hall with all that he has', () => playBadLuck(), 600_000);
