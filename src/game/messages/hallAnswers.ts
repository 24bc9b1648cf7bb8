import { escapeMarkup } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { Answers } from '../../network/schema/messages.ts';
import type {
  PBAccountCloseInfo,
  PBCsGameMicroWechatAuthResMsg,
  PBCsPlayerKickMsg,
  PBCsWorldActivityTotalRechargeRewardResMsg,
  PBRoomConfigItem,
  PbCsGameDoleLeftCountResMsg,
  PbCsGamePlayerAttachMailResMsg,
  PbCsGamePlayerDelMailResMsg,
  PbCsGamePlayerGetShareAwardsResMsg,
  PbCsGamePlayerMailMsg,
  PbCsGameTakeDoleResMsg,
  PbCsPlayerLoginResMsg,
} from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import {
  activityData,
  changeProcedure,
  currentRoom,
  mailData,
  mainPlayer,
  toast,
} from '../core/shortcuts.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { isGold } from '../data/isGold.ts';
import { shopOrder } from '../data/shopOrder.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { dropCoins } from '../effects/rewardEvents.ts';
import { CheckRetSuccess } from './CheckRetSuccess.ts';
import { creditRewards, showRewards } from './rewards.ts';

const NO_SEAT = -1;
const FOR_EVER = -1;
const RELIEF_PLACE = { x: 350, y: 700 };

// login

/** Called after each successful login, also when the game reconnects. */
function HandleServerNewLoginResponse(message: PbCsPlayerLoginResMsg) {
  // forgets the gift pack that the last player wanted to buy, because another player may have logged in
  shopOrder.forgetWantedPack();
  TPlayerInfo.getInstance().setPlayerMsgVo(message);
  Fish.GetLocalData().SetGlobalLocalData('FIRST_LOGIN_AT_DEVICE', 1, true);
  const { uid = 0, pay_pao2 = 0, invite_code = '', invite_uid = 0 } = message.user_info ?? {};
  const server = Fish.GetServerData();
  server.SetFishingServerRoomStatusData((message.config_info?.room_items ?? []).flatMap(takeRoom));
  const highestBet = TDicDatdaManager.getInstance().GetBetIndexByBetValue(pay_pao2);
  sendEvent(DuDoreingEvent.EVENT_DATA_FISHING_MAINPLAYER_DATAINIT, highestBet, NO_SEAT, uid);
  Fish.GetCurrentGameRoot().GetFishingNetManager().StartSendKeepHeartbeat();
  server.SetMyCode(invite_code);
  server.SetFatherCode(invite_uid);
}

/** Stores the minimum gold for entering a room. The server's value replaces the one from the configuration. */
function takeRoom({ room_type, open_times, min_golds }: PBRoomConfigItem) {
  if (room_type === null) return [];
  const room = TDicDatdaManager.getInstance().getTDicRoomVoByRoomType(room_type);
  if (room) room.mingolds = min_golds;
  return [{ roomID: room_type, status: open_times ? 1 : 0 }];
}

/**
 * Called if the player has logged in somewhere else, or if the account was banned. The server doesn't ban accounts yet.
 */
function HandleLoginKickOut({ close_info }: PBCsPlayerKickMsg) {
  if (close_info) toast(banText(close_info));
  const root = Fish.GetCurrentGameRoot();
  root.GetFishingNetManager().StopSendKeepHeartbeat();
  const room = currentRoom();
  const inRoom = room !== DuDoreingRoomType.ROOM_UNKNOW;
  if (inRoom) sendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);
  const { PROCEDURE_ROOMRECONNECT, PROCEDURE_WORLDRECONNECT } = DuDoreingSceneProcedureDefine;
  Ky.KyUIWorldShowCommonPopBox('账号重复登录或网络异常！', () =>
    changeProcedure(inRoom ? PROCEDURE_ROOMRECONNECT : PROCEDURE_WORLDRECONNECT),
  );
}

function banText({ close_end_time, close_reason }: PBAccountCloseInfo) {
  const reason = escapeMarkup(close_reason);
  if (close_end_time === 0) return `未封号${reason}`;
  if (close_end_time === FOR_EVER) return `永久${reason}`;
  return `封号至 ${KyTimeUtil.GetFormatYearMontyDayStringByTime(close_end_time * 1000)}${reason}`;
}

// mail

function HandleServerMailNotify({ mails: list, login }: PbCsGamePlayerMailMsg) {
  mailData()?.SetAllMailData(list, login);
  sendEvent(DuDoreingEvent.EVENT_UI_HANDLE_MAIL_NEW_NOTIFY);
}

function HandleServerMailAttackResponse({ ret, mail_id, attachs }: PbCsGamePlayerAttachMailResMsg) {
  if (!CheckRetSuccess(ret)) {
    const reason = ret?.err_msg || ret?.err_code;
    Ky.KyUIWorldShowCommonPopBox(`获取附件失败  ${escapeMarkup(String(reason))}`);
    return;
  }
  const items = (attachs?.items ?? []).filter(({ item_count }) => item_count > 0);
  creditRewards(items);
  mailData()?.HandleMailAttack(mail_id);
  // there are no items if the mail was already claimed
  if (items.length > 0) showRewards(items);
  sendEvent(DuDoreingEvent.EVENT_HANDLE_RECIEVE_MAIL_REWARD, mail_id);
}

/** Removes all read mails. Players can't delete single mails. */
function HandleServerMailDeleteResponse({ ret }: PbCsGamePlayerDelMailResMsg) {
  if (!CheckRetSuccess(ret)) return;
  mailData()?.HandleMailDelete(0);
  toast('已成功删除已读邮件！');
}

// rewards

/** Returns a handler that shows the reward for an invitation. */
function takeInviteReward(failure: string, tell: () => void) {
  return ({ ret, items }: PbCsGamePlayerGetShareAwardsResMsg) => {
    if (items.length === 0 || ret?.err_code) {
      toast(failure);
      return;
    }
    creditRewards(items);
    showRewards(items);
    tell();
  };
}

const HandleGetRewardByCodeRes = takeInviteReward('口令输入有误，请核对后重试', () =>
  sendEvent(DuDoreingEvent.EVENT_UI_WORLD_INVITE_GETCODE_SUCC),
);
const HandleGetRewardByDragonCoinRes = takeInviteReward('领取龙币失败!', () =>
  sendEvent(DuDoreingEvent.EVENT_UI_WORLD_INVITE_GETDRADONCOINS_SUCC),
);

function HandleGetWechatAuthorRes({ ret, items }: PBCsGameMicroWechatAuthResMsg) {
  if (ret?.err_code) {
    toast('授权失败!');
    return;
  }
  TPlayerInfo.getInstance().getPlayerVo().setPlayerWechatAuthored(true);
  sendEvent(DuDoreingEvent.EVENT_WORLD_WECHATAUTHOR_RESULT);
  if (items.length === 0) return;
  creditRewards(items);
  showRewards(items);
}

function HandleGetDailyRechargeReward({ ret, reward_items }: PBCsWorldActivityTotalRechargeRewardResMsg) {
  if (reward_items.length === 0 || ret?.err_code) {
    toast(`领取累充奖励错误! code=${ret?.err_code ?? ''}`);
    return;
  }
  creditRewards(reward_items);
  showRewards(reward_items);
}

// relief gold for players who have hardly any gold left

function HandleQueryUserReliefInfo({ ret, left_count }: PbCsGameDoleLeftCountResMsg) {
  if (!CheckRetSuccess(ret)) return;
  Fish.GetServerData().SetUserLeftReliefTimes(left_count);
  sendEvent(DuDoreingEvent.EVENT_HANDLE_REFRESH_USER_RELIEF_TIME, left_count);
}

/** Adds the relief gold at once, and shows how it flies to its counter. */
function HandleGetUserReliefMoney({ ret, item_id, item_count, left_count }: PbCsGameTakeDoleResMsg) {
  if (!CheckRetSuccess(ret)) return;
  const item = isGold(item_id) ? ITEM_ID.GOLD : item_id;
  Fish.GetServerData().SetUserLeftReliefTimes(left_count);
  TPlayerInfo.getInstance().roomGetItemAddToCache(item, item_count);
  if (!Fish.IsInFishingLobby()) {
    if (item === ITEM_ID.GOLD) flyCoinsInRoom(item_count);
    return;
  }
  const { width, height } = KyAppDefine.fixResolutionSize;
  const middle = { x: width / 2, y: height / 2 };
  sendEvent(DuDoreingEvent.EVENT_WORLD_SHOW_ITEM_DROP_ITEM, item, middle, () =>
    sendEvent(KyEventType.EVENT_MONEY_DATA_CAHNGE, item),
  );
}

/** Ten coins fly to the player's gold counter. */
function flyCoinsInRoom(count: number) {
  const seat = mainPlayer()?.GetSeatID() ?? 0;
  dropCoins(seat, count, [1, 2, 5], RELIEF_PLACE, 0);
}

/** Handlers for messages that don't belong to a room. */
export const hallAnswers = {
  [ZbNetCommond.CS_MSG_HEART_BEAT]: () => Fish.GetCurrentGameRoot().GetFishingNetManager().ReceiveHeartbeat(),
  [ZbNetCommond.CS_MSG_PLAYER_LOGIN]: HandleServerNewLoginResponse,
  [ZbNetCommond.CS_MSG_PLAYER_KICK]: HandleLoginKickOut,

  [ZbNetCommond.CS_MSG_GAME_PLAYER_RECV_MAIL]: HandleServerMailNotify,
  // shows an error if the server refuses; otherwise does nothing, because the mail is already marked as read
  [ZbNetCommond.CS_MSG_GAME_PLAYER_READ_MAIL]: ({ ret }) => CheckRetSuccess(ret),
  [ZbNetCommond.CS_MSG_GAME_PLAYER_DEL_MAIL]: HandleServerMailDeleteResponse,
  [ZbNetCommond.CS_MSG_GAME_PLAYER_ATTACH_MAIL]: HandleServerMailAttackResponse,

  [ZbNetCommond.CS_MSG_GAME_SEND_SHARE_INFO]: ({ share_item_arr }) =>
    Fish.GetServerData().SetMySonUserInfoArr(share_item_arr),
  [ZbNetCommond.CS_MSG_GAME_SEND_SHARE_NOTIFY]: ({ share_item }) => {
    if (share_item) Fish.GetServerData().SetOneSonUserInfo(share_item);
  },
  [ZbNetCommond.CS_MSG_GAME_ADD_INVITE_CODE]: HandleGetRewardByCodeRes,
  [ZbNetCommond.CS_MSG_GAME_GET_SHARE_AWARDS]: HandleGetRewardByDragonCoinRes,

  [ZbNetCommond.CS_MSG_GAME_DOLE_LEFT_COUNT]: HandleQueryUserReliefInfo,
  [ZbNetCommond.CS_MSG_GAME_TAKE_DOLE]: HandleGetUserReliefMoney,

  [ZbNetCommond.CS_MSG_GAME_MICRO_WECHAT_AUTH]: HandleGetWechatAuthorRes,
  [ZbNetCommond.CS_MSG_WORLD_ACTIVITY_PLAYER_INFO_CHANGED]: ({ player_info }) =>
    activityData()?.resetPlayerTotalRechargeData(player_info),
  [ZbNetCommond.CS_MSG_WORLD_ACTIVITY_TOTAL_RECHARGE_REWARD]: HandleGetDailyRechargeReward,
} satisfies Answers;
