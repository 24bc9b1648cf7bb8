import { host } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { wechat } from '../../platform/wechat.ts';

/** What shows of the hall's bar of amounts where nothing pushes it down. */
const BAR_HEIGHT = 84;
const NOTCH_OF_PHONES = 42;
/** A smaller notch leaves the bar where it is. */
const SMALL_NOTCH = 18;
const NOTCH_GAP = 24;

/** The room that the host or the phone itself takes at the top of the screen. */
export function findNotch() {
  if (host.kind === 'app') KyAppDefine.bangsTopValue = NOTCH_OF_PHONES;
  else if (host.kind === 'wechat') KyAppDefine.bangsTopValue = wechat().getMenuButtonBoundingClientRect().top;
  return KyAppDefine.bangsTopValue;
}

/**
 * How far below the upper edge of the screen the bar of amounts ends. It lies above all panels, so they begin here.
 * Rooms have no bar: there it is the notch alone, unless the panel brings a bar of its own.
 */
export function topBarEnd(hasBar = isBarOpen()) {
  const notch = findNotch();
  if (!hasBar) return notch;
  return BAR_HEIGHT + (notch > SMALL_NOTCH ? notch + NOTCH_GAP : 0);
}

const isBarOpen = () => Ky.KyGameWorld.GetUIComponent().mapUILogic.has(KyUIIDDefine.HALL_TOPINFO);
