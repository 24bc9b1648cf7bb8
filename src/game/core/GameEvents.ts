import type { Component, Point, SceneNode } from '../../engine/index.ts';
import type { TouchPhase } from '../../framework/events/TouchPhase.ts';
import type { ShownPanel } from '../../framework/panels/ShownPanel.ts';
import type { UserId } from '../../network/schema/World.ts';
import type { ShotFired } from '../cannon/KyShotManagerCtrl.ts';
import type { MissionClass } from '../data/MissionClass.ts';
import type { CoinDrop, ItemDrop, RewardPlate } from '../effects/rewardEvents.ts';
import type { WaveStart } from '../messages/roomResults.ts';
import type { DuDore } from '../targets/DuDore.ts';
import type { KyLotteryFish } from '../targets/KyLotteryFish.ts';
import type { DuDoreingEvent as Event } from './DuDoreingEvent.ts';

/** The new bet of a player. `skin` is an index in the configuration of skins. */
type BetChange = [seat: number, betIndex: number, skin: number | null, bet: number];

type Burst = [place: Point, isMainPlayer: boolean, scale: number, plate: number];

declare module '../../framework/events/EventValues.ts' {
  interface EventValues {
    // the player, their seat and their bet
    /** `seat` is -1 after a login, because the player is in the hall. */
    [Event.EVENT_DATA_FISHING_MAINPLAYER_DATAINIT]: [highestBet: number, seat: number, user: UserId];
    [Event.EVENT_DATA_FISHING_OTHERPLAYER_DATA_INIT]: [highestBet: number, seat: number, user: UserId];
    [Event.EVENT_DATA_FSIHING_GUNINDEX_CHANGE]: BetChange;
    [Event.EVENT_DATA_FSIHING_GUNINDEX_CHANGE_ERROR]: BetChange;
    [Event.EVENT_UI_FSIHING_GUNINDEX_CHANGE_NOTICE]: [seat: number, bet: number, skin: number];
    [Event.EVENT_ROOM_MAX_GUN_INDEX_CHANGE]: [betIndex: number, bet: number];
    [Event.EVENT_NOTICE_UI_CHANGE_MAINUI_GUNVALUE]: [];
    [Event.EVENT_WORLD_WECHATAUTHOR_RESULT]: [];

    // entering and leaving rooms
    [Event.EVENT_WORLD_LOGIC_ENTERROOMRESULT]: [room: number, result: number];
    [Event.EVENT_SCENE_EXITWORLD]: [];
    [Event.EVENT_FISH_LOGIC_START_ROOM_LOGIC]: [];
    [Event.EVENT_FISH_SEND_ROOMREADY]: [];
    [Event.EVENT_BEGAN_TO_SHOW_ROOM_UI]: [];
    [Event.EVENT_ROOM_LOGIC_STARTRECONNECT]: [];
    [Event.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM]: [seat: number, isMainPlayer: true];
    [Event.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM]: [];
    [Event.EVENT_ROOM_LOGIC_PLAYER_LEAVEROOM]: [seat: number];
    [Event.EVENT_FISH_LOGIC_MAINPLAYER_ENTER_LOBBY]: [];
    [Event.EVENT_ENTER_ROOM_ANIMATION_BEGIN]: [];
    [Event.EVENT_ENTER_ROOM_ANIMATION_END]: [];
    [Event.EVENT_UI_ENTER_LOBBY]: [];
    [Event.EVENT_LOAD_CONFIG_OVER]: [];

    // waves and targets
    [Event.EVENT_FISH_LOGIC_INIT_TOLLGATE]: [wave: WaveStart];
    [Event.EVENT_FISH_LOGIC_CHANGE_TOLLGATE]: [status: number];
    [Event.EVENT_FISH_LOGIC_CHANGE_TOLLGATE_NEWGUIDE]: [status: number];
    [Event.EVENT_UI_FISH_ADD_ONE_FISH_TO_SCENE]: [node: SceneNode, z: number];
    [Event.EVENT_UI_FISH_RENOVE_ONE_FISH]: [target: DuDore];
    [Event.EVENT_REMOVE_ALL_FISH]: [];
    [Event.EVENT_WOULD_APPEAR_MYSTERIOUS_FISH]: [type: number | null, secondsLeft: number];
    [Event.EVENT_ROOM_BOSSFISH_IN_SCENE]: [isThere: boolean];
    /** Stops new targets of these types from appearing. */
    [Event.EVENT_UI_GAME_CRAD_FISH_INVISIBLE]: [types: number[]];
    /** Lets targets of these types appear again after `EVENT_UI_GAME_CRAD_FISH_INVISIBLE`. */
    [Event.EVENT_UI_GAME_CRAD_FISH_VISIBLE]: [types: number[]];
    [Event.EVENT_SHOW_FISH_LV_LABEL]: [target: DuDore];
    [Event.EVENT_REMOVE_FISH_LV_LABEL]: [label: SceneNode];
    [Event.EVENT_UI_GAME_EFFCT_FISH_TALKING]: [target: KyLotteryFish];

    // shooting
    [Event.EVENT_UI_ADD_ONE_GUN_TO_SCENE]: [plane: Component, seat: number];
    [Event.EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT]: [phase: TouchPhase, place: Point];
    /** Adds or removes a reason why the player can't shoot. Shooting is possible when no reason is left. */
    [Event.EVENT_FISH_LOGIC_FORBIDSHOOT]: [reason: string, isForbidden: boolean];
    /**
     * Stops or allows shooting. Even if this event allows it, the player can't shoot while
     * `EVENT_FISH_LOGIC_FORBIDSHOOT` forbids it. `reason` is only written to the log.
     */
    [Event.EVENT_FISH_LOGIC_MAINPLAYER_SHOTSTUTAS]: [canShoot: boolean, reason: string];
    [Event.EVENT_FISH_LOGIC_MAINPLAYER_CREATE_SHOT]: [shot: ShotFired];
    /**
     * Sent when the server has responded to a shot. `status` is 0 if the server has accepted the shot, and the number
     * of the error otherwise.
     */
    [Event.EVENT_FISH_LOGIC_MAINPLAYER_SHOTSUCCESS]: [shotId: number, status: number];
    [Event.EVENT_UI_SHOT_ADD_ONE_SHOT_TO_SCENE]: [node: SceneNode];
    [Event.EVENT_CHANGE_AUTO_SHOT_FLAG]: [isSuspended: boolean];
    [Event.EVENT_NOTICE_UI_CHANGE_SHOT_BUTTON]: [];
    [Event.EVENT_ROOM_SHOW_BANKRUPT]: [];
    [Event.EVENT_HANDLE_REFRESH_USER_RELIEF_TIME]: [left: number];

    // skills
    /**
     * Stops the wave if `phase` is 1, and continues it if `phase` is 2. `steps` is the length of the stop, in
     * twentieths of a second.
     */
    [Event.EVENT_ROOM_LOGIC_SKILL_EFFECT_FREEZE]: [seat: number, phase: number, steps: number];
    [Event.EVENT_ROOM_FROZEN_FISHS]: [targetIds: string[], isFrozen: boolean];
    [Event.EVENT_ROOM_SHOW_FROZEN_FISHS_EFFECT]: [];
    [Event.EVENT_SHOW_GUN_VIOLENT_EFF]: [skin: number];
    [Event.EVENT_HIDE_GUN_VIOLENT_EFF]: [];
    [Event.EVENT_ROOM_SHOWSKILLNAME_BEFOREFFCT]: [item: number];

    // effects in rooms
    [Event.EVENT_ROOM_GOLDITEMDROP_EFFECT]: [drop: CoinDrop];
    [Event.EVENT_ROOM_ITEMDROP_BILLING]: [dropId: number, item: number, count: number];
    [Event.EVENT_DROP_ITEM_OVER]: [];
    [Event.EVENT_UI_GAME_EFFCT_ITEM_DROP_EFF]: [drop: ItemDrop];
    [Event.EVENT_UI_GAME_EFFCT_GOLD_DISH]: [plate: RewardPlate];
    [Event.EVENT_ROOM_EFFECT_FISH_DEAD_BOOM]: Burst;
    [Event.EVENT_ROOM_EFFECT_GOLD_BOOM]: Burst;
    [Event.EVENT_ROOM_EFFECT_BOSS_BOOM]: [place: Point, type: number];
    /** Lets missiles fly. `over` is called when the last one has exploded. */
    [Event.EVENT_ROOM_EFFECT_BULLET_SKILL_BOOM]: [missiles: number, over?: () => void];
    [Event.EVENT_UI_DROP_ADD_ONE_DROP_TO_SCENE]: [node: SceneNode, z: number];
    [Event.EVENT_UI_SHOW_ONE_EFFECT_TO_SCENE]: [node: SceneNode, z: number];
    [Event.EVENT_UI_ROOMBGUI_BG_SHANKE]: [];
    /** Factors by which the ground and the clouds move faster than usual. */
    [Event.EVENT_SHOW_ROOM_BG_SPEED_UP]: [ground: number, clouds: number];
    [Event.EVENT_SHOW_ROOM_FRAME_LIGHT]: [times: number];
    [Event.EVENT_ROOM_POPVIEW_SHOWING]: [isShowing: boolean];
    [Event.EVENT_REFRESH_XJDB_LEFTTIME]: [secondsPlayed: number];

    // guides
    [Event.EVENT_GUIDE_ROOMMAIN_USESKILL]: [item: number];
    [Event.EVENT_GUIDE_STARTCHANGEGUN_GUIDE]: [];
    [Event.EVENT_GUIDE_STARTSKILL_GUIDE]: [guide: number];
    [Event.EVENT_GUIDE_SKIPSKILL_GUIDE]: [];
    [Event.EVENT_GUIDE_SETAUTOSHOT_GUIDE]: [isOn: boolean];
    [Event.EVENT_GUIDE_CANCELTOUCHSHOOT_GUIDE]: [isHeld: boolean];

    // missions
    [Event.EVENT_MISSION_PROGRESS_CHANGE]: [kind: MissionClass, what: number | null, amount: number];
    [Event.EVENT_TRY_GET_ACTIVE_POINT]: [mission: number];
    [Event.EVENT_MISSION_CHANGE_CAN_GET]: [canGet: boolean];
    [Event.HANDLE_MISSION_GET_POINT_SUCCESS_BEFORE_DATA]: [mission: number];
    [Event.EVENT_WORLD_SHOW_ACTIVITY_DROP_POS]: [from: Point];

    /** Sent in the hall and in rooms when a new day begins on the server. */
    [Event.EVENT_NEW_DAY]: [];

    // the hall
    [Event.EVENT_UI_ADD_POPUIID]: ShownPanel;
    [Event.EVENT_UI_ADD_POPUIID_FORWARD]: ShownPanel;
    [Event.EVENT_RESET_POPVIEW]: [];
    [Event.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI]: [];
    [Event.EVENT_IN_FISTR_GIFT_SHOW_NO_MONEY]: [];
    [Event.EVENT_CHECK_NEED_CHANGE_TOP_ICON]: [];
    [Event.EVENT_NOTICE_UI_RESET_ACTIVITYVIEW]: [];
    /** Lets an item fly to its counter. `landed` is called when the item arrives. */
    [Event.EVENT_WORLD_SHOW_ITEM_DROP_ITEM]: [item: number, from: Point, landed?: () => void];
    [Event.EVENT_WORLD_SET_DROP_ITEM_ENDPOS]: [item: number, place: Point];
    [Event.EVENT_WORLD_DROP_ITEM_ADD_SCENE]: [node: SceneNode];
    [Event.EVENT_UI_HANDLE_MAIL_NEW_NOTIFY]: [];
    [Event.EVENT_UI_HANDLE_MAIL_DATA_CHANGED]: [];
    [Event.EVENT_HANDLE_RECIEVE_MAIL_REWARD]: [mail: number];
    [Event.EVENT_REFRESH_ANNCOUCEMENT_LIST_POS]: [];
    [Event.EVENT_FISH_CHANGE_ANNOUNCEMENT_CLOSE_ENABLE]: [canClose: boolean];
    [Event.EVENT_UI_WORLD_INVITE_RESET]: [];
    [Event.EVENT_UI_WORLD_INVITE_GETDRADONCOINS_SUCC]: [];
    [Event.EVENT_UI_WORLD_INVITE_GETCODE_SUCC]: [];
  }
}
