import { host } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import type { LocalValue } from '../../framework/data/KyLocalStorageDataModule.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import type { ShownPanel } from '../../framework/panels/ShownPanel.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { canPayFirst } from '../data/canPayFirst.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { canSignIn, isRankingOpen } from './redPointChecks.ts';

const {
  FISHING_UITYPE_REALNAME: REAL_NAME,
  FISHING_UITYPE_FIRST_LOGIN_GIFT: WELCOME_GIFT,
  FISHING_UITYPE_WORLD_NOTICE: ANNOUNCEMENTS,
  FISHING_UITYPE_WORLD_DAILY_SIGN: SIGN_IN,
  FISHING_UITYPE_WORLD_FIRSTCHARGE: FIRST_CHARGE,
  FISHING_UITYPE_WORLD_RANK_START: RANKING,
  FISHING_UITYPE_COMMON_SHOP: SHOP,
} = KyUIIDDefine;

// Keys of values that are forgotten when the game is closed.
/** Key of a flag that is true if the player has just logged in. */
const FROM_LOGIN = 'IS_ENTERFISH_FROMLOGIN';
const ASKED_FOR_NAME = 'HAS_SHOW_REALNAME';
/** Key of a flag that is set when the welcome gift opens. */
const GIFT_BREAK = 'is_bigin_gift_break';

// Storage keys. Each holds the day on which a window last opened.
const SIGN_IN_DAY = 'daily_sign_daily_show';
const FIRST_CHARGE_DAY = 'LASTPOPFIRST_RECHARGE';
const RANKING_DAY = 'LASTPOPRANK_START';

const show = (...panel: ShownPanel) => sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, ...panel);
const queue = (...panel: ShownPanel) => sendEvent(DuDoreingEvent.EVENT_UI_ADD_POPUIID, ...panel);
const canShow = (panel: KyUIIDDefine) => Ky.KyGameWorld.GetUIComponent().CanShowUI(panel);

const isMarked = (key: string) => Boolean(Fish.GetLocalData().GetGlobalLocalData(key));
const mark = (key: string, value: LocalValue) => Fish.GetLocalData().SetGlobalLocalData(key, value);
const wasShownToday = (key: string) =>
  Fish.GetLocalData().GetGlobalLocalData(key, true, true) === KyTimeUtil.GetFormatYearMontyDayString();
const markShownToday = (key: string) =>
  Fish.GetLocalData().SetGlobalLocalData(key, KyTimeUtil.GetFormatYearMontyDayString(), true, true);

/** Opens the next welcome window that is due. The hall calls this function again when the player closes that window. */
export function CheckWorldLobbyPopUI() {
  const isFromLogin = isMarked(FROM_LOGIN);
  const player = TPlayerInfo.getInstance();

  if (isFromLogin && mustRegisterName()) {
    mark(ASKED_FOR_NAME, true);
    show(REAL_NAME, true);
    return;
  }
  mark(FROM_LOGIN, false);
  if (isFromLogin) Ky.KyGameWorld.GetNetWorkComponent().GetNetSender().repeatSendGamePayReq();

  if (player.getPlayerVo().b_first_login && isFromLogin && canShow(WELCOME_GIFT)) {
    show(WELCOME_GIFT);
    mark(GIFT_BREAK, true);
    return;
  }
  const wasGiftBreak = isMarked(GIFT_BREAK);
  mark(GIFT_BREAK, false);

  if (player.hasNewAnnounceNeedShowInLobby && canShow(ANNOUNCEMENTS)) {
    mark(GIFT_BREAK, wasGiftBreak);
    mark(FROM_LOGIN, isFromLogin);
    show(ANNOUNCEMENTS, [false, true]);
  } else if (canSignIn() && !wasShownToday(SIGN_IN_DAY) && canShow(SIGN_IN)) {
    mark(GIFT_BREAK, wasGiftBreak);
    markShownToday(SIGN_IN_DAY);
    show(SIGN_IN, true);
    mark(FROM_LOGIN, isFromLogin);
  } else if ((isFromLogin || wasGiftBreak) && offersFirstCharge() && canShow(FIRST_CHARGE)) {
    mark(GIFT_BREAK, wasGiftBreak);
    queue(FIRST_CHARGE, [false, true]);
    markShownToday(FIRST_CHARGE_DAY);
  } else if (!wasShownToday(RANKING_DAY) && !KyAppDefine.gameVerifyRelease && canShow(RANKING)) {
    markShownToday(RANKING_DAY);
    if (!isRankingOpen()) return;
    mark(GIFT_BREAK, wasGiftBreak);
    queue(RANKING, true);
  }
}

const offersFirstCharge = () => canShow(SHOP) && !wasShownToday(FIRST_CHARGE_DAY) && canPayFirst();

/**
 * True if the phone app has to ask for the player's real name. With `authenticaState` 0, the app asks at each login.
 * With `authenticaState` 1, it asks only at the first login after its start.
 */
function mustRegisterName() {
  if (host.kind !== 'app' || KyAppDefine.IsHWApk() || !canShow(REAL_NAME)) return false;
  if (TPlayerInfo.getInstance().getPlayerVo().real_name) return false;
  const { authenticaState } = KyAppDefine;
  return authenticaState === 0 || (authenticaState === 1 && !isMarked(ASKED_FOR_NAME));
}
