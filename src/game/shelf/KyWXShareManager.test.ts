/*
 * Follows the share configuration from missing to loaded, using a fake network and a fixed random
 * number. The module keeps its configuration between calls, so the order of the steps matters.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { setHost } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { openBench } from '../../network/testBench.ts';
import { KyWXShareManager } from './KyWXShareManager.ts';

afterEach(() => {
  setHost();
  vi.unstubAllGlobals();
});

it('returns a default picture until the configuration has loaded, then one of its list', () => {
  const bench = openBench();
  KyAppDefine.shareServerUrl = 'https://share/';
  const own = {
    imageurl: 'https://share/publicsharepic/fish/Fish_random_1.png',
    title: '[有人@你]你skr什么鱼,敢在我面前游来游去!',
    filename: 'icon.png',
  };
  expect(KyWXShareManager.GetRandomShareConfig()).toEqual(own);
  // The lookup found no configuration, but without `wx` no request is sent.
  expect(bench.requests).toHaveLength(0);
  vi.stubGlobal('wx', {});
  // This call sends the request, yet still gets the built-in picture because the answer comes
  // later.
  expect(KyWXShareManager.GetFixedShareConfig('a.png')).toEqual(own);
  expect(bench.requests[0].address).toBe('https://share/publicsharepic/fish/config.json');

  bench.requests[0].answer(200, {
    list: { 'a.png': { describe: 'A', gudin: 'true' }, 'b.png': { describe: 'B', gudin: 'false' } },
    address: { url: { path: 'https://pictures/', default: 'd.png' } },
  });
  setHost({ random: () => 0.99 });
  const b = { imageurl: 'https://pictures/b.png', title: 'B', filename: 'b.png' };
  // `a.png` is marked as fixed, which leaves `b.png` as the one candidate.
  expect(KyWXShareManager.GetRandomShareConfig()).toEqual(b);
  expect(KyWXShareManager.GetFixedShareConfig('a.png').title).toBe('A');
  const usual = { ...own, imageurl: 'https://pictures/d.png', filename: 'd.png' };
  // Objects inherit `toString`, so this name proves that just the list's own entries count.
  expect(KyWXShareManager.GetFixedShareConfig('toString')).toEqual(usual);
});
