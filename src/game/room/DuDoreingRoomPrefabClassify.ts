import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';

const room = [
  'fishing_room_change_bet_cell',
  'fishing_roomMain_panel',
  'roomUICenterDown',
  'room_gun_normal',
  'fishing_roomRootNode_panel',
  'fishing_commonRewardItem',
  'commonLayerColor',
  'zaderuve_room_plane_lv',
  'PowerUp_Plane_Blue',
  'PowerUp_Plane_Yellow',
  'Boss_Explosion',
  'FightPlane_Ele_Sphere',
  'roomUnlockGunCell',
  'TCannonUnlockNode',
  'room_lottery_bill',

  // effects
  'fishing_signNum_node',
  'fish_gold_dish_effect',
  'room_get_lottery_node',
  'fish_talk_node_effect',
  'fishing_room_bullet_skill_eff',
  'fishing_room_bullet_Bomb_eff',
  'fishing_room_boss_bomb_eff',
  'fishing_room_boss_shine_eff',
  'Fishing_fish_107_1_ele',
  'Fishing_fish_207_1_ele',
  'Fishing_fish_303_1_ele',
  'Fishing_fish_304_ele',
  'Fishing_fish_401_ele',
  'Fishing_fish_402_ele',
  'Fishing_fish_403_ele',
  'Fishing_fish_404_ele',
  'Fishing_fish_ottery_ele',
  'room_skillName_node',
];

/** Templates of panels that must open without delay. They are loaded together with the room. */
const panels = [
  'fishing_roomDropStageView_panel',
  'fishing_roomEffectOverUIView_panel',
  'zaderuve_boss_comming_panel',
  'fishing_room_rankchange_panel',
  'fishing_treasure_explane_panel',
  'fishing_xjdb_time_panel',
  'fishing_room_xjdb_settle_panel',
  'fishing_common_guideNode',
];

const hall = [
  'fishing_worldBg_panel',
  'fishing_worldMain_panel',
  'THallInfoTopNode',
  'TWorldDropNode',
  'fishing_commonRewardItem',
  'fishing_commonReconnect_panel',
  'fishing_commonBox_panel',
  'commonLayerColor',
  'lobby_star_room_enter_eff',
  'FightPlane_ChargeIcon',
];

const { ROOM_1, ROOM_2, ROOM_3, ROOM_4, ROOM_STAR_TREASURE } = DuDoreingRoomType;
const rooms: number[] = [ROOM_1, ROOM_2, ROOM_3, ROOM_4, ROOM_STAR_TREASURE];

/** The templates of hall and rooms. They are loaded before the player enters and released when the player leaves. */
export const DuDoreingRoomPrefabClassify = {
  GetPrefabArrayByRoomType: (nRoomType: number) => (rooms.includes(nRoomType) ? [...room, ...panels] : []),

  AllWorldPrefabRes: hall,
};
