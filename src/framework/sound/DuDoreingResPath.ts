/** The names of the clips for music and effects. */
export const DuDoreingResPath = {
  // music
  Music_Lobby: 'zaderuve_lobby',
  Music_Loading: 'zaderuve_loading',
  /** Music of the first room, and of rooms without their own music. */
  Music_GameBg_1: 'zaderuve_room_1',
  Music_GameBg_2: 'zaderuve_room_2',
  Music_GameBg_3: 'zaderuve_room_3',
  Music_GameBg_4: 'zaderuve_room_4',

  // effects
  Sound_ButtonPress: 'zaderuve_click',
  Sound_Shot: 'zaderuve_bullet',
  Sound_Drop_item: 'zaderuve_add_gold',
  Sound_Get_Coin: 'zaderuve_add_gold',
  /** Played when a plate shows how much the player got for a target. */
  Sound_Wheel: 'zaderuve_dish',
  Sound_Boss_Warn: 'zaderuve_boss_come',
  Sound_Boss_Bomb: 'zaderuve_boss_bomb',
  /** Played when a target explodes. */
  Sound_Fish_Bomb: 'zaderuve_plane_bomb',
  Sound_get_reward: 'zaderuve_get_reward',
  Sound_zaderuve_turntable: 'zaderuve_turntable',
  Sound_zaderuve_SkillFrozen: 'zaderuve_skill_frozen',
  Sound_zaderuve_SkillViolent: 'zaderuve_skill_violent',
  Sound_zaderuve_SkillName: 'zaderuve_skill_Name',
} as const;
