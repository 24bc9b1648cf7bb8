import { it, vi } from 'vitest';
import { game, playWithFaults } from './randomFaults.ts';

type Heard = (answer?: object) => void;
type Request = Record<'success' | 'fail', Heard | undefined>;
const { random } = game;

/** Imitates a host function that may respond late, fail, or never respond. */
const ask = (answer: () => object) => (request: Request) => {
  const luck = random();
  const tell = () => (luck < 0.15 ? request.fail?.() : request.success?.(answer()));
  if (luck < 0.95) setTimeout(tell, random() < 0.5 ? 20 : 5000 * random());
};

let logins = 0;
const host: Record<string, unknown> = {
  env: {},
  getLaunchOptionsSync: () => ({}),
  getMenuButtonBoundingClientRect: () => ({ top: 12, left: 660 }),
  login: ask(() => ({ code: `wechat-1.${++logins}` })),
  getUserInfo: ask(() => ({ rawData: '{}', signature: '', userInfo: { nickName: '飞', avatarUrl: '' } })),
  getNetworkType: ask(() => ({ networkType: 'wifi' })),
  getSetting: ask(() => ({ authSetting: {} })),
  requestMidasPayment: ask(() => ({})),
  // the simulated player chooses to retry, not to leave
  showModal: ({ complete }: { complete: Heard }) => setTimeout(complete, 500, { confirm: false }),
  createUserInfoButton: () => ({ onTap() {}, hide() {}, destroy() {} }),
  // old versions of the host lack these functions
  ...{ getRealtimeLogManager: undefined, getUpdateManager: undefined, createRewardedVideoAd: undefined },
};
const doNothing = () => {};
vi.stubGlobal(
  'wx',
  new Proxy(host, { get: (known, name: string) => (name in known ? known[name] : doNothing) }),
);

it(
  'returns to a working hall after random faults of network and host in the mini-game',
  () => playWithFaults({ kind: 'wechat' }),
  600_000,
);
