import { host } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { wechat } from '../../framework/wechat.ts';

/** What shows of the hall's bar of amounts where nothing pushes it down. */
const BAR_HEIGHT = 84;
const NOTCH_OF_PHONES = 42;
/** It takes no more than the margin that is there anyway. */
const SMALL_NOTCH = 36;

/** The room that the phone or the host takes at the top of the screen. */
function findNotch() {
  if (host.kind === 'app') KyAppDefine.bangsTopValue = NOTCH_OF_PHONES;
  else if (host.kind === 'wechat') {
    const { top } = wechat().getMenuButtonBoundingClientRect();
    KyAppDefine.bangsTopValue = (top * KyAppDefine.fixResolutionSize.width) / host.frameSize().width;
  }
  return KyAppDefine.bangsTopValue;
}

/** How far a notch pushes down what stands at the top of the hall; `gap` remains below it. */
export function notchShift(gap: number) {
  const notch = findNotch();
  return notch > SMALL_NOTCH ? notch + gap : 0;
}

/**
 * How far below the upper edge of the screen the bar of amounts ends. It lies above all panels, so they begin here.
 * Rooms have no bar: there it is the notch alone, unless the panel brings a bar of its own.
 */
export function topBarEnd(hasBar = isBarOpen()) {
  return hasBar ? BAR_HEIGHT + notchShift(24) : findNotch();
}

/** The share of the screen's width that the button of the mini-game's host leaves free beside it. */
export function besideMenu() {
  if (host.kind !== 'wechat') return 1;
  return wechat().getMenuButtonBoundingClientRect().left / host.frameSize().width;
}

const isBarOpen = () => Ky.KyGameWorld.GetUIComponent().mapUILogic.has(KyUIIDDefine.HALL_TOPINFO);
