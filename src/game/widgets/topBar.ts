import { host } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { wechat } from '../../framework/wechat.ts';

/** Height of the hall's top bar on screens without a notch. */
const BAR_HEIGHT = 84;
const NOTCH_OF_PHONES = 42;
/** A notch up to this height fits into the margin of the screen. */
const SMALL_NOTCH = 36;

/** Returns the height that the phone or the host occupies at the top of the screen. */
function findNotch() {
  if (host.kind === 'app') KyAppDefine.bangsTopValue = NOTCH_OF_PHONES;
  else if (host.kind === 'wechat') {
    const { top } = wechat().getMenuButtonBoundingClientRect();
    KyAppDefine.bangsTopValue = (top * KyAppDefine.fixResolutionSize.width) / host.frameSize().width;
  }
  return KyAppDefine.bangsTopValue;
}

/** Distance by which nodes at the top of the screen must move down for a notch, plus `gap`. 0 without a notch. */
export function notchShift(gap: number) {
  const notch = findNotch();
  return notch > SMALL_NOTCH ? notch + gap : 0;
}

/**
 * Distance from the top of the screen to the end of the top bar, where full-screen panels begin. In rooms, which have
 * no top bar, it is the height of the notch, unless the panel brings its own bar.
 */
export function topBarEnd(hasBar = isBarOpen()) {
  return hasBar ? BAR_HEIGHT + notchShift(24) : findNotch();
}

/** Share of the screen's width to the left of the button that the mini-game's host shows at the top. */
export function besideMenu() {
  if (host.kind !== 'wechat') return 1;
  return wechat().getMenuButtonBoundingClientRect().left / host.frameSize().width;
}

const isBarOpen = () => Ky.KyGameWorld.GetUIComponent().mapUILogic.has(KyUIIDDefine.HALL_TOPINFO);
