import { expect, test } from 'vitest';
import { completeAccount } from './Account.ts';
import { changeItems, countOf } from './items.ts';

const GOLD = 5;
const OTHER_GOLD = 1;
const DIAMOND = 2;
const MISSILE = 12;

test('items are added and removed together, or not at all', () => {
  const account = completeAccount({ uid: 7, key: '', login_type: 1 });
  const change = (...changes: [item_id: number, item_count: number][]) =>
    changeItems(
      account,
      changes.map(([item_id, item_count]) => ({ item_id, item_count })),
    );
  const owned = () => [GOLD, OTHER_GOLD, DIAMOND, MISSILE].map((id) => countOf(account, id));

  account.user.gold = 5000;
  change([GOLD, -4000], [OTHER_GOLD, 500], [DIAMOND, 3], [MISSILE, 2]);
  expect(owned()).toEqual([1500, 1500, 3, 2]);
  expect(() => change([DIAMOND, 10], [GOLD, -1000], [OTHER_GOLD, -501])).toThrow(
    expect.objectContaining({ code: 102 }),
  );
  expect(() => change([GOLD, 10], [MISSILE, -3])).toThrow(expect.objectContaining({ code: 106 }));
  expect(owned()).toEqual([1500, 1500, 3, 2]);
  change([MISSILE, -2], [GOLD, -1500]);
  expect(owned()).toEqual([0, 0, 3, 0]);
  expect(account.items).not.toHaveProperty(String(MISSILE));
});
