/**
 * Events of the game, with the arguments that follow the id. The ids from 501 to 1348 belong to this table; a new
 * event takes one that is free.
 */
export enum DuDoreingEvent {
  /** seat, bet index, gun-skin configuration index, bet value */
  EVENT_DATA_FSIHING_GUNINDEX_CHANGE_ERROR = 501,
  /** highest bet index, seat, user id */
  EVENT_DATA_FISHING_MAINPLAYER_DATAINIT = 514,
  EVENT_DATA_FISHING_OTHERPLAYER_DATA_INIT = 515,
  /** seat, bet index, gun-skin configuration index, bet value */
  EVENT_DATA_FSIHING_GUNINDEX_CHANGE = 517,
  /** seat, bet value, gun-skin type */
  EVENT_UI_FSIHING_GUNINDEX_CHANGE_NOTICE = 518,
  /** room type, result 0 */
  EVENT_WORLD_LOGIC_ENTERROOMRESULT = 520,
  EVENT_SCENE_EXITWORLD = 521,
  EVENT_FISH_LOGIC_START_ROOM_LOGIC = 522,
  EVENT_FISH_SEND_ROOMREADY = 523,
  EVENT_ROOM_LOGIC_STARTRECONNECT = 524,
  EVENT_BEGAN_TO_SHOW_ROOM_UI = 526,
  /**
   * tollgate id, wave id, lineup id, tollgate frame index, running frame index, tollgate status, tollgate
   * type 1, flag, background id
   */
  EVENT_FISH_LOGIC_INIT_TOLLGATE = 529,
  /** tollgate status, background id, flag */
  EVENT_FISH_LOGIC_CHANGE_TOLLGATE = 530,
  EVENT_FISH_LOGIC_CHANGE_TOLLGATE_NEWGUIDE = 531,
  EVENT_UI_FISH_RENOVE_NEWGUIDE_FISH = 532,
  EVENT_FISH_LOGIC_CREATE_ONE_FISH = 533,
  EVENT_FISH_LOGIC_CREATE_ONE_GUIDE_FISH = 534,
  EVENT_FISH_LOGIC_CREATE_ONE_FISHGROUP = 536,
  /**
   * wave id, target type, formation main id, sub id, track id, steps to advance, cycle flag false, offset x,
   * offset y, appear frame, script id
   */
  EVENT_FISH_LOGIC_CREATE_ONE_GROUPFISH = 537,
  /** target, z order */
  EVENT_UI_FISH_ADD_ONE_FISH_TO_SCENE = 538,
  /** target */
  EVENT_UI_FISH_RENOVE_ONE_FISH = 540,
  EVENT_REMOVE_ALL_FISH = 542,
  EVENT_ROOM_LOGIC_PLAYER_ENTERROOM = 559,
  EVENT_ROOM_LOGIC_PLAYER_LEAVEROOM = 560,
  EVENT_ROOM_LOGIC_PLAYER_OFFLINE = 562,
  /** plane component, seat */
  EVENT_UI_ADD_ONE_GUN_TO_SCENE = 563,
  /** aim position */
  EVENT_ROOM_LOGIC_MOVEGUNBARREL = 565,
  /** phase: 1 began, 2 moved, 3 ended, the values of the framework's `DuDoreingConst`; position */
  EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT = 569,
  EVENT_UI_TOUCHVIEW_LOGIC_NOT_MOVE = 570,
  /** reason text, true to add, false to remove */
  EVENT_FISH_LOGIC_FORBIDSHOOT = 575,
  /** shot id, start position, gun angle, bet value, bullet skin, gun skin */
  EVENT_FISH_LOGIC_MAINPLAYER_CREATE_SHOT = 576,
  EVENT_FISH_LOGIC_PLAYER_GUNFIREACTION = 579,
  EVENT_FISH_LOGIC_PLAYER_CREATE_SHOT = 580,
  EVENT_FISH_LOGIC_PLAYER_SHOT_EXPLODE = 581,
  /** shot id, status: 0 accepted, otherwise the server's failure kind */
  EVENT_FISH_LOGIC_MAINPLAYER_SHOTSUCCESS = 582,
  /** flag, reason text for the log */
  EVENT_FISH_LOGIC_MAINPLAYER_SHOTSTUTAS = 583,
  EVENT_FISH_LOGIC_CHANGE_TO_NORMALGUN = 584,
  EVENT_FISH_LOGIC_ONCLICK_BOOMGUN = 585,
  EVENT_FISH_LOGIC_BOOM_GUN_SHOOT = 586,
  EVENT_FISH_LOGIC_LASER_GUN_SHOOT = 587,
  /** seat, true */
  EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM = 592,
  EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM = 593,
  /** seat 0, phase 2, remaining time 0 */
  EVENT_ROOM_LOGIC_SKILL_EFFECT_FREEZE = 594,
  EVENT_UI_GAME_CRAD_FISH_INVISIBLE = 596,
  EVENT_UI_GAME_CRAD_FISH_VISIBLE = 597,
  /** node */
  EVENT_UI_SHOT_ADD_ONE_SHOT_TO_SCENE = 598,
  EVENT_UI_SHOT_ADD_ONE_NET_TO_SCENE = 599,
  EVENT_UI_ROOMMAINUI_CLICK_LEAVEROOM = 604,
  EVENT_UI_ROOMBGUI_BG_SHANKE = 620,
  /** background id */
  EVENT_UI_ROOMBGUI_BG_CHANGE = 621,
  EVENT_RUN_GOLD_BOOM_EFFECT = 622,
  EVENT_UI_ROOMMAINUI_PET_SHOT_TIMEOVER_AUTOSHOT = 634,
  EVENT_UI_ROOMMAINUI_SHOW_LASER_TIPS_TIME = 641,
  EVENT_UI_ROOMMAINUI_HIDE_LASER_TIPS_TIME = 642,
  EVENT_UI_ROOMMAINUI_SHOW_BOOM_TIPS_TIME = 643,
  EVENT_UI_ROOMMAINUI_HIDE_BOOM_TIPS_TIME = 644,
  EVENT_UI_ROOMMAINUI_SHOW_PET_TIPS_TIME = 645,
  EVENT_UI_ROOMMAINUI_HIDE_PET_TIPS_TIME = 646,
  EVENT_UI_SETTING_CHANGE_SOUND_VOLUME = 675,
  /**
   * item type, amount, drop instance id, effect kind, line count, coin count, start position, end position,
   * seat, no-coin flag, delay in seconds
   */
  EVENT_ROOM_GOLDITEMDROP_EFFECT = 726,
  /** drop instance id, item type, amount */
  EVENT_ROOM_ITEMDROP_BILLING = 727,
  /**
   * node, z order: 0 coins, 1 explosions, 2 amounts, 8 reward plates, 9 item drops, speech bubbles and boss
   * shine, 100 the skill name
   */
  EVENT_UI_DROP_ADD_ONE_DROP_TO_SCENE = 728,
  /** node, z order: 2 bullet effects, 10 boss explosion */
  EVENT_UI_SHOW_ONE_EFFECT_TO_SCENE = 730,
  /** position, main-player flag, scale 1, reward-plate kind */
  EVENT_ROOM_EFFECT_GOLD_BOOM = 732,
  /** position, main-player flag, scale 1, reward-plate kind */
  EVENT_ROOM_EFFECT_FISH_DEAD_BOOM = 733,
  /**
   * number of missiles, function called when it is over, which shows the missile's reward plate and raises
   * the framework's money-changed event for gold
   */
  EVENT_ROOM_EFFECT_BULLET_SKILL_BOOM = 735,
  /** position, target type */
  EVENT_ROOM_EFFECT_BOSS_BOOM = 736,
  EVENT_UI_ADD_PLAY_PANEL_TO_SCENE = 740,
  EVENT_ROOM_EFFECT_GOLD_NUM = 753,
  EVENT_UI_GAME_UIFUNCTION_TO_HIDE_BOARG = 780,
  EVENT_UI_GAME_UIFUNCTION_CREATE_FISH_BOOK = 784,
  EVENT_UI_GAME_UIFUNCTION_CANCEL_VIPAUTOSHOT = 785,
  /** plate kind, coins, lottery tickets, position, delay in seconds */
  EVENT_UI_GAME_EFFCT_GOLD_DISH = 795,
  /**
   * seat, item type, amount, start position, end position or null, number of icons, given for lottery tickets
   * only
   */
  EVENT_UI_GAME_EFFCT_ITEM_DROP_EFF = 796,
  /** start position */
  EVENT_UI_GAME_EFFCT_CALLFISH_INIT = 798,
  /** target */
  EVENT_UI_GAME_EFFCT_FISH_TALKING = 800,
  EVENT_UI_GAME_EFFCT_SHOW_SPECAIL_FiSH_TALKING = 801,
  EVENT_UI_GAME_EFFCT_HIDE_SPECAIL_FiSH_TALKING = 802,
  EVENT_DROP_ITEM_OVER = 914,
  /** true */
  EVENT_NEWGUIDE_FISH_LIFE_OVER = 916,
  EVENT_FISH_LOGIC_INIT_TOLLGATE_START = 917,
  /** panel id, opening data */
  EVENT_UI_ADD_POPUIID = 1091,
  /** panel id, opening data */
  EVENT_UI_ADD_POPUIID_FORWARD = 1092,
  EVENT_FISH_LOGIC_MAINPLAYER_ENTER_LOBBY = 1102,
  /** progress kind of `MissionClass`, target type or item id or null, amount */
  EVENT_MISSION_PROGRESS_CHANGE = 1116,
  /** mission id */
  EVENT_TRY_GET_ACTIVE_POINT = 1117,
  /** flag */
  EVENT_MISSION_CHANGE_CAN_GET = 1118,
  /** start position */
  EVENT_WORLD_SHOW_ACTIVITY_DROP_POS = 1119,
  /** mission id */
  HANDLE_MISSION_GET_POINT_SUCCESS_BEFORE_DATA = 1120,
  /** target type or null, whole seconds until it is due or -1 */
  EVENT_WOULD_APPEAR_MYSTERIOUS_FISH = 1132,
  EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI = 1255,
  EVENT_RESET_POPVIEW = 1263,
  EVENT_ROOM_RECOVERYFISH = 1291,
  EVENT_ROOM_LOGIC_USEBOOM_AIM = 1292,
  /** flag */
  EVENT_CHANGE_AUTO_SHOT_FLAG = 1302,
  EVENT_UI_HANDLE_MAIL_NEW_NOTIFY = 1303,
  EVENT_UI_HANDLE_MAIL_DATA_CHANGED = 1304,
  /** mail id */
  EVENT_HANDLE_RECIEVE_MAIL_REWARD = 1305,
  EVENT_ENTER_ROOM_ANIMATION_BEGIN = 1306,
  EVENT_ENTER_ROOM_ANIMATION_END = 1307,
  /** count */
  EVENT_HANDLE_REFRESH_USER_RELIEF_TIME = 1308,
  /** duration in seconds: 3 after a missile explosion, 5 after the boss banner */
  EVENT_SHOW_ROOM_FRAME_LIGHT = 1310,
  EVENT_ROOM_SHOW_BANKRUPT = 1311,
  EVENT_IN_FISTR_GIFT_SHOW_NO_MONEY = 1313,
  /** item id, start position, optional function called when it lands */
  EVENT_WORLD_SHOW_ITEM_DROP_ITEM = 1314,
  EVENT_NOTICE_UI_CHANGE_SHOT_BUTTON = 1316,
  /** background factor, cloud factor */
  EVENT_SHOW_ROOM_BG_SPEED_UP = 1317,
  EVENT_NOTICE_UI_CHANGE_MAINUI_GUNVALUE = 1318,
  /** node */
  EVENT_WORLD_DROP_ITEM_ADD_SCENE = 1319,
  /** target */
  EVENT_SHOW_FISH_LV_LABEL = 1320,
  /** label node */
  EVENT_REMOVE_FISH_LV_LABEL = 1321,
  EVENT_NOTICE_UI_RESET_ACTIVITYVIEW = 1322,
  EVENT_LOAD_CONFIG_OVER = 1323,
  EVENT_UI_ENTER_LOBBY = 1324,
  EVENT_REFRESH_ANNCOUCEMENT_LIST_POS = 1325,
  /** true */
  EVENT_FISH_CHANGE_ANNOUNCEMENT_CLOSE_ENABLE = 1326,
  /** flag */
  EVENT_ROOM_POPVIEW_SHOWING = 1327,
  /** seconds */
  EVENT_REFRESH_XJDB_LEFTTIME = 1328,
  /** skill type */
  EVENT_SHOW_GUN_VIOLENT_EFF = 1329,
  EVENT_HIDE_GUN_VIOLENT_EFF = 1330,
  /** list of target ids, flag */
  EVENT_ROOM_FROZEN_FISHS = 1332,
  /** highest bet index, its bet value */
  EVENT_ROOM_MAX_GUN_INDEX_CHANGE = 1333,
  EVENT_CHECK_NEED_CHANGE_TOP_ICON = 1334,
  EVENT_ROOM_SHOW_FROZEN_FISHS_EFFECT = 1335,
  EVENT_UI_WORLD_INVITE_RESET = 1336,
  EVENT_UI_WORLD_INVITE_GETDRADONCOINS_SUCC = 1337,
  EVENT_UI_WORLD_INVITE_GETCODE_SUCC = 1338,
  /** skill item id: 901 rage, 902 freeze */
  EVENT_GUIDE_ROOMMAIN_USESKILL = 1339,
  EVENT_GUIDE_STARTCHANGEGUN_GUIDE = 1340,
  /**
   * guide kind: 3 rage at the first threshold, 50 unless the switch file sets another; 4 freeze at the
   * second, 100
   */
  EVENT_GUIDE_STARTSKILL_GUIDE = 1341,
  /** flag */
  EVENT_GUIDE_SETAUTOSHOT_GUIDE = 1342,
  EVENT_GUIDE_SKIPSKILL_GUIDE = 1343,
  /** flag */
  EVENT_GUIDE_CANCELTOUCHSHOOT_GUIDE = 1344,
  /** the answer's item record, the used item id */
  EVENT_ROOM_SHOWSKILLNAME_BEFOREFFCT = 1345,
  EVENT_WORLD_WECHATAUTHOR_RESULT = 1346,
  /** item id, position */
  EVENT_WORLD_SET_DROP_ITEM_ENDPOS = 1347,
  /** flag */
  EVENT_ROOM_BOSSFISH_IN_SCENE = 1348,
}
