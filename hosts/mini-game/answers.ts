import type { WechatPlayer } from '../../src/framework/wechat.ts';

const { userAgent } = navigator;

/** What the host answers when all goes well, by the kind of call; `player` is who holds the phone. */
export const answers = {
  login: (player: string) => ({ code: `wechat-${player}.${Date.now()}` }),
  getUserInfo: (player: string): WechatPlayer => ({
    rawData: JSON.stringify({ nickName: `飞行员${player}` }),
    signature: `signed-${player}`,
    userInfo: {
      gender: 1,
      nickName: `飞行员${player}`,
      avatarUrl: `${location.origin}/resources/launch/plane.webp`,
    },
  }),
  getSetting: () => ({ authSetting: { 'scope.userInfo': true } }),
  getSystemInfo: () => ({
    platform: /iPhone/.test(userAgent) ? 'ios' : 'android',
    brand: 'browser',
    model: /iPhone/.test(userAgent) ? 'iPhone 14<iPhone14,7>' : 'browser',
    system: 'Android 14',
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

/** Some refusals are answers too; all others are failures. */
export const refusals: Partial<Record<Call, object>> = {
  getSetting: { authSetting: {} },
  getNetworkType: { networkType: 'none' },
  rewardedVideo: { isEnded: false },
};
