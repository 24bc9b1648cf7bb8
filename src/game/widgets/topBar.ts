import { host } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { wechat } from '../../framework/wechat.ts';

/** Height of the hall's top bar on screens without a notch. */
const BAR_HEIGHT = 84;
const NOTCH_OF_PHONES = 42;
/** Notches up to this height need no extra space. */
const SMALL_NOTCH = 36;

/** Returns the height of the notch, or of the area that the host occupies at the top of the screen. */
function findNotch() {
  if (host.kind === 'app') KyAppDefine.bangsTopValue = NOTCH_OF_PHONES;
  else if (host.kind === 'wechat') {
    const { top } = wechat().getMenuButtonBoundingClientRect();
    KyAppDefine.bangsTopValue = (top * KyAppDefine.fixResolutionSize.width) / host.frameSize().width;
  }
  return KyAppDefine.bangsTopValue;
}

/**
 * Returns how far nodes at the top of the screen must move down because of a notch: its height plus `gap`, or 0 if the
 * notch is small.
 */
export function notchShift(gap: number) {
  const notch = findNotch();
  return notch > SMALL_NOTCH ? notch + gap : 0;
}

/** Returns the space that full-screen panels leave free at the top of the screen. */
export function topBarEnd(hasBar = isBarOpen()) {
  return hasBar ? BAR_HEIGHT + notchShift(24) : findNotch();
}

/**
 * The mini-game's host shows a button at the top right of the screen. Returns the share of the screen's width that
 * remains to the left of it.
 */
export function besideMenu() {
  if (host.kind !== 'wechat') return 1;
  return wechat().getMenuButtonBoundingClientRect().left / host.frameSize().width;
}

const isBarOpen = () => Ky.KyGameWorld.GetUIComponent().mapUILogic.has(KyUIIDDefine.HALL_TOPINFO);
