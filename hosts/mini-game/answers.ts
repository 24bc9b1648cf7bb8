import type { WechatPlayer } from '../../src/framework/wechat.ts';

const isIPhone = new URLSearchParams(location.search).get('system') === 'ios';

function personOf(player: string): WechatPlayer {
  const avatarUrl = `${location.origin}/resources/image/portraits/fox-0.webp`;
  const userInfo = { gender: 1, nickName: `飞行员${player}`, avatarUrl };
  return { rawData: JSON.stringify(userInfo), signature: `signed-${player}`, userInfo };
}

/** Successful responses, by kind of call. `player` is the name that the tester has entered. */
export const answers = {
  login: (player: string) => ({ code: `wechat-${player}.${Date.now()}` }),
  getUserInfo: personOf,
  getSetting: () => ({ authSetting: { 'scope.userInfo': true } }),
  getSystemInfo: () => ({
    platform: isIPhone ? 'ios' : 'android',
    brand: 'browser',
    model: isIPhone ? 'iPhone 14<iPhone14,7>' : 'browser',
    system: isIPhone ? 'iOS 17' : 'Android 14',
    windowWidth: innerWidth,
    windowHeight: innerHeight,
  }),
  getNetworkType: () => ({ networkType: 'wifi' }),
  requestMidasPayment: () => ({ errMsg: 'requestMidasPayment:ok' }),
  clipboard: () => ({}),
  downloadFile: () => ({}),
  unzip: () => ({}),
  files: () => ({}),
  rewardedVideo: () => ({ isEnded: true }),
};
export type Call = keyof typeof answers;

/** Calls that return a value even if they are refused. All other refused calls fail with an error. */
export const refusals: Partial<Record<Call, object>> = {
  getSetting: { authSetting: {} },
  getNetworkType: { networkType: 'none' },
  rewardedVideo: { isEnded: false },
};
