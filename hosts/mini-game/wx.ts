/** The object `wx`, with which the mini-game's host provides its functions. */

import { proxy, type Remote } from 'comlink';
import type { LaunchInformation, WechatHost, WechatPlayer } from '../../src/framework/wechat.ts';
import type { Call } from './answers.ts';
import type { Disk } from './Disk.ts';
import { makeFiles, USER_DATA_PATH } from './files.ts';
import type { Start } from './gameHost.ts';
import type { MiniGamePage } from './main.ts';

/** Width of the host's menu, with the margin beside it. */
const MENU_WIDTH = 88;

interface Request {
  success?(answer: unknown): void;
  fail?(reason?: unknown): void;
}

/**
 * Creates a function that the game can call, such as `wx.login`. The tester chooses whether the call succeeds. If it
 * does, `carryOut` does the work.
 */
export type Ask = <Values extends object>(
  kind: Call,
  name?: string,
  carryOut?: (values: Values, answer: unknown) => unknown,
) => (request?: Values & Request) => void;

/**
 * Calls to `page` are answered by message, so a function that must return its value at once, such
 * as `getLaunchOptionsSync`, takes it from `start`, which was fetched beforehand.
 */
export function makeWechat(page: Remote<MiniGamePage>, disk: Disk, { search, device }: Start): WechatHost {
  const note = (name: string) => (values?: unknown) => void page.note(name, values);
  // An error thrown by `carryOut` reaches `fail` just as a refusal does. Without a `fail`, the
  // empty function keeps the rejection from going unhandled.
  const ask: Ask =
    (kind, name = kind, carryOut = (_values, answer) => answer) =>
    (request) => {
      // The callbacks stay in the worker, because functions can't be cloned into a message. Only
      // the plain values go to the page.
      const { success, fail, ...values } = request ?? ({} as Request);
      page
        .ask(kind, name, values)
        .then((answer) => carryOut(values as never, answer))
        .then(success, fail ?? (() => {}));
    };

  const query = Object.fromEntries(new URLSearchParams(search));
  // The address gives text, so "?scene=1011" becomes the number 1011. Without it, the scene is
  // 1001.
  const launch: LaunchInformation = { query, scene: Number(query.scene ?? 1001) };
  // "?top=48" in the page's address moves the menu down, as on phones with a notch
  const menuButton = { top: Number(query.top ?? 12), left: device.width - MENU_WIDTH };
  // Listeners are only ever added, and run in the order in which they were registered.
  const shows: ((launch: LaunchInformation) => void)[] = [];
  const hides: (() => void)[] = [];
  page.onHidden(
    proxy((isHidden: boolean) => {
      if (isHidden) for (const heard of hides) heard();
      else for (const heard of shows) heard(launch);
    }),
  );

  return {
    getSystemInfo: ask('getSystemInfo'),
    getNetworkType: ask('getNetworkType'),
    getMenuButtonBoundingClientRect: () => menuButton,
    getRealtimeLogManager: () => ({
      // Items become strings first, since a logged value might not be cloneable.
      error: (...items) => note('log.error')(items.map(String)),
      warn: (...items) => note('log.warn')(items.map(String)),
    }),
    triggerGC: note('triggerGC'),
    setKeepScreenOn: note('setKeepScreenOn'),
    onAudioInterruptionEnd() {},

    getLaunchOptionsSync: () => launch,
    // The timer lets `onShow` return before the listener runs. Later listeners first hear when the
    // game is shown again.
    onShow(heard) {
      // the first listener is also called when the game is launched
      if (shows.push(heard) === 1) setTimeout(heard, 0, launch);
    },
    onHide: (heard) => hides.push(heard),
    navigateToMiniProgram: note('navigateToMiniProgram'),
    exitMiniProgram: () => page.exit(),

    login: ask('login'),
    getUserInfo: ask('getUserInfo'),
    getSetting: ask('getSetting'),
    createUserInfoButton({ style }) {
      // Does nothing until `onTap` replaces it, so an earlier tap is lost without an error.
      let tapped = (_player: Partial<WechatPlayer>) => {};
      // Gets the same answer as `getUserInfo`, but is noted under its own name.
      const tap = ask('getUserInfo', 'userInfoButton');
      const button = page.makeButton(
        style,
        proxy(() => tap({ success: (player) => tapped(player as WechatPlayer), fail: () => tapped({}) })),
      );
      // The button arrives as a promise, so removal waits for it and also works right after
      // creation.
      const remove = async () => (await button).remove();
      return {
        onTap(heard) {
          tapped = heard;
        },
        hide: remove,
        destroy: remove,
      };
    },
    requestMidasPayment: ask('requestMidasPayment'),
    openCustomerServiceConversation: note('openCustomerServiceConversation'),

    showShareMenu: note('showShareMenu'),
    // The menu is drawn at the position that `getMenuButtonBoundingClientRect` reports. `proxy`
    // leaves `answer` in the worker, and the page calls it at each click.
    onShareAppMessage: (answer) => void page.offerShare(menuButton, proxy(answer)),
    shareAppMessage: note('shareAppMessage'),
    setClipboardData: ask('clipboard', 'setClipboardData'),
    getClipboardData: ask('clipboard', 'getClipboardData'),
    createRewardedVideoAd() {
      let loaded = () => {};
      let closed = (_result?: { isEnded: boolean }) => {};
      return {
        onLoad(heard) {
          loaded = heard;
        },
        onError() {},
        onClose(heard) {
          closed = heard;
        },
        load: async () => loaded(),
        // Resolves as soon as the request is sent, not when the video ends. The result comes
        // later, through the `onClose` listener.
        show: async () =>
          ask('rewardedVideo')({ success: (result) => closed(result as { isEnded: boolean }) }),
      };
    },

    // `complete` is held back because it can't be cloned, and runs once the dialog has closed.
    showModal: ({ complete, ...dialog }) => void page.showModal(dialog).then(complete),
    showToast: (toast) => void page.showToast(toast),

    env: { USER_DATA_PATH },
    ...makeFiles(disk, ask),
  };
}
