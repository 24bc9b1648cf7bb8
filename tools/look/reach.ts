/** How a picture's moment is reached. */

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
  /** Address on the server. */
  path: string;
  /** Files that never arrive, so that the game stands still where it waits for them. */
  hold?: RegExp;
  /** Brings the page to the moment, from its opening on. */
  reach(page: Page): Promise<unknown>;
}

/** The hall after a new player has been greeted. */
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

/** The hall of a player whose account was changed. */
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

/** A panel in the hall, opened with its data. */
export function panelInHall(id: KyUIIDDefine, data?: unknown, account?: object): View {
  return {
    path: '/',
    async reach(page) {
      await (account ? hallWithAccount(account).reach(page) : enterQuietHall(page));
      await openPanel(page, id, data);
    },
  };
}

/** A view, and what opens from there. */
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

/** In the middle of a wave, when the player has come in, with something opened there. */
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

/** These events in a room, and so many milliseconds later. */
export const afterEvents = (room: number, milliseconds: number, events: readonly SentEvent[]) =>
  inRoom(room, (page) => runThenFreeze(page, milliseconds, eventScript(events)));

/**
 * Lets something happen as soon as `when` holds, and takes the game over from there: it stands still after so many
 * milliseconds, however slowly the machine draws.
 */
export const runThenFreeze = (page: Page, milliseconds: number, happen: string, when = 'true') =>
  page.evaluate(`(async () => {
    while (!(${when})) await new Promise(requestAnimationFrame);
    let now = performance.now();
    const last = now + ${milliseconds};
    performance.now = () => now;
    ${happen}
    // a frame that was asked for before still comes, and asks for the next one
    await new Promise((done) => {
      window.requestAnimationFrame = (draw) => setTimeout(() => {
        if (now >= last) return done();
        now += 20;
        // the game may leave out the very last
        if (now >= last - 100) globalThis.isSeen = true;
        draw(now);
      });
    });
  })()`);

export async function tapStart(page: Page) {
  await waitForPanel(page, LOGIN);
  await callHandler(page, LOGIN, 'OnClickLoginBtn');
}

/** From here on panels can open over what the game shows at its start. */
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

/** The same for what is no panel, or has a call of its own. */
export const callAtStart = (call: (ky: typeof Ky) => void): View => ({
  path: '/',
  async reach(page) {
    await waitForGame(page);
    await page.evaluate(`(${call})(Ky)`);
    await page.waitForTimeout(800);
  },
});

/** Fonts and pictures have come, and the first moments are over. */
export async function waitForGallery(page: Page) {
  await page.waitForSelector('#game[data-built]');
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(300);
}

/** The launch picture without the layer that covers it at first. */
export async function waitForLaunchPicture(page: Page) {
  await page.waitForFunction(() => {
    const { Ky: ky } = globalThis as unknown as { Ky?: typeof Ky };
    return ky?.KyGameWorld?.firstWhiteSpr?.active === false;
  });
  await page.waitForTimeout(500);
}
