import { expect, it } from 'vitest';
import { openGame } from './testBench.ts';

const [ASK, ANSWER] = [110115, 110116] as const;

it('registers a valid name once, and saves neither the full name nor the number', async () => {
  const bench = openGame();
  const player = bench.newPlayer();
  const ask = (name: string, identity: string) =>
    bench.ask(player, ASK as never, { name, identity } as never) as unknown;
  expect(ask('张 三', '11010519491231002X')).toBe(191);
  expect(ask('张三', '110105194912310021')).toBe(193);
  expect(ask('张三', '11010519491231002x')).toEqual({});
  expect(bench.sent).toEqual([[ANSWER, {}]]);
  expect(ask('李四', '11010519491231002X')).toBe(209);
  expect(player.account.user.real_name).toBe('张*');
  expect(JSON.stringify(player.account)).not.toMatch(/张三|1949/);
  await bench.close();
});
