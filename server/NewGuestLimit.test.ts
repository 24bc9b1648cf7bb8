import { expect, test } from 'vitest';
import { NewGuestLimit } from './NewGuestLimit.ts';

test.each([
  ['1.1.1.1', '1.1.1.2', false],
  ['::ffff:1.1.1.1', '::ffff:1.1.1.2', false],
  ['2a01:b:c:d::1', '2a01:b:c:d:5:6:7:8', true],
  ['2a01:b:c:d::1', '2a01:b:c:e::1', false],
  ['2a01:b::1', '2a01:b::2:3', true],
  ['2a01:b::1', '2a01:b:0:0:1::', true],
  ['2a01::c:1:2:3:4', '2a01::d:1:2:3:4', false],
  ['::1', '::2', true],
  ['1.1.1.1:50001', '1.1.1.1:50002', true],
  ['1.1.1.1:50001', '1.1.1.2:50001', false],
  ['[::ffff:1.1.1.1]:50001', '[::ffff:1.1.1.1]:50002', true],
  ['[2a01:b::1]:50001', '[2a01:b::1]:50002', true],
  ['[2a01:b:c:d::1]:50001', '[2a01:b:c:e::1]:50001', false],
])('new guests from %s and %s share a limit: %s', (one, other, isShared) => {
  const newcomers = new NewGuestLimit();
  while (newcomers.letsIn(one));
  expect(newcomers.letsIn(other)).toBe(!isShared);
});
