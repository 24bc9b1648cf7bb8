/** Functions that open a page and play until the moment of a screenshot. */

import type { Page } from 'playwright-core';
import type { SentEvent } from '../../src/framework/events/EventValues.ts';
import { KyEventType } from '../../src/framework/events/KyEventType.ts';
import type { Ky } from '../../src/framework/Ky.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { ITEM_ID } from '../../src/game/data/ITEM_ID.ts';
import {
  callHandler,
  enterHall,
  enterRoom,
  eventScript,
  openPanel,
  runCommandFor,
  sendEvents,
  waitForPanel,
} from '../browser.ts';

const { FISHING_UITYPE_LOGIN: LOGIN } = KyUIIDDefine;

export interface View {
  path: string;
  /** Files to hold back, so that the screenshot shows the game while it loads. */
  hold?: RegExp;
  /** Brings the opened page to the state that the screenshot shows. */
  reach(page: Page): Promise<unknown>;
}

/** Enters the hall and closes the window that welcomes new players. */
export async function enterQuietHall(page: Page) {
  const { FISHING_UITYPE_FIRST_LOGIN_GIFT } = KyUIIDDefine;
  await enterHall(page);
  await waitForPanel(page, FISHING_UITYPE_FIRST_LOGIN_GIFT);
  await sendEvents(page, [
    [KyEventType.EVENT_UI_REMOVE_VIEW, FISHING_UITYPE_FIRST_LOGIN_GIFT],
    [KyEventType.EVENT_MONEY_DATA_CAHNGE, ITEM_ID.GOLD],
  ]);
  await page.waitForTimeout(300);
}

/** Shows the hall for a player whose account has these values. */
export const hallWithAccount = (account: object): View => ({
  path: '/',
  async reach(page) {
    await enterHall(page);
    await runCommandFor(page, 'account', { set: account });
    await runCommandFor(page, 'account', { set: { user: { b_first_login: true } } });
    await page.reload();
    await enterQuietHall(page);
  },
});

/** Opens a panel in the hall, with `data` as its data. */
export function panelInHall(id: KyUIIDDefine, data?: unknown, account?: object): View {
  return {
    path: '/',
    async reach(page) {
      await (account ? hallWithAccount(account).reach(page) : enterQuietHall(page));
      await openPanel(page, id, data);
    },
  };
}

/** Returns a copy of `view` that also calls `open`, for example to open a panel. */
export function thenOpen(view: View, open: (page: Page) => Promise<unknown>): View {
  return {
    ...view,
    async reach(page) {
      await view.reach(page);
      await open(page);
      await page.waitForTimeout(1000);
    },
  };
}

/** Shows a room in the middle of a wave, after the player's plane has arrived. Then calls `open`, if given. */
export function inRoom(room: number, open?: (page: Page) => Promise<unknown>, account?: object): View {
  return {
    path: '/',
    async reach(page) {
      await enterRoom(page, room, 700, KyUIIDDefine.FISHING_UITYPE_ROOM_ROOTNODE, account);
      await page.waitForTimeout(5000);
      await open?.(page);
      if (open) await page.waitForTimeout(700);
    },
  };
}

/** Sends events in a room. The screenshot shows the room `milliseconds` later. */
export const afterEvents = (room: number, milliseconds: number, events: readonly SentEvent[]) =>
  inRoom(room, (page) => runThenFreeze(page, milliseconds, eventScript(events)));

/**
 * Runs the script `happen` as soon as the condition `when` is true. Stops the game `milliseconds` later, measured by
 * the game's own clock.
 */
export const runThenFreeze = (page: Page, milliseconds: number, happen: string, when = 'true') =>
  page.evaluate(`(async () => {
    while (!(${when})) await new Promise(requestAnimationFrame);
    let now = performance.now();
    const last = now + ${milliseconds};
    performance.now = () => now;
    ${happen}
    // replaces the function with which the game requests its next frame
    await new Promise((done) => {
      window.requestAnimationFrame = (draw) => setTimeout(() => {
        if (now >= last) return done();
        now += 20;
        // skips drawing until 100 ms before the end
        if (now >= last - 100) globalThis.isSeen = true;
        draw(now);
      });
    });
  })()`);

export async function tapStart(page: Page) {
  await waitForPanel(page, LOGIN);
  await callHandler(page, LOGIN, 'OnClickLoginBtn');
}

/** Waits until panels can be opened. */
const waitForGame = (page: Page) =>
  page.waitForFunction(() => {
    const { Ky: ky, Fish } = globalThis as unknown as { Ky?: typeof Ky; Fish?: object };
    return Fish && ky?.KyGameWorld.GetResourceComponent().GetPrefabConfigLoadNum() === 2;
  });

export const panelAtStart = (id: KyUIIDDefine, data?: unknown): View => ({
  path: '/',
  async reach(page) {
    await waitForGame(page);
    await openPanel(page, id, data);
  },
});

/** Waits until the game has started, then runs `call` in the page. Use it to show anything that isn't a panel. */
export const callAtStart = (call: (ky: typeof Ky) => void): View => ({
  path: '/',
  async reach(page) {
    await waitForGame(page);
    await page.evaluate(`(${call})(Ky)`);
    await page.waitForTimeout(800);
  },
});

/** Waits until fonts and pictures are loaded and the first animations are over. */
export async function waitForGallery(page: Page) {
  await page.waitForSelector('#game[data-built]');
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(300);
}

/** Waits until the white layer over the launch picture has disappeared. */
export async function waitForLaunchPicture(page: Page) {
  await page.waitForFunction(() => {
    const { Ky: ky } = globalThis as unknown as { Ky?: typeof Ky };
    return ky?.KyGameWorld?.firstWhiteSpr?.active === false;
  });
  await page.waitForTimeout(500);
}
