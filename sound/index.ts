import { bossBomb, bossCome, planeBomb } from './effects/blasts.ts';
import { addGold, dish, getReward } from './effects/rewards.ts';
import { skillFrozen, skillName, skillViolent } from './effects/skills.ts';
import { bullet, click, turntable } from './effects/taps.ts';
import type { Signal } from './kit/signal.ts';
import { desert } from './music/desert.ts';
import { heights } from './music/heights.ts';
import { loading } from './music/loading.ts';
import { lobby } from './music/lobby.ts';
import { sea } from './music/sea.ts';
import { storm } from './music/storm.ts';

/** The music is in stereo, and repeats without an audible seam. */
export const music: Record<string, () => Signal[]> = {
  zaderuve_lobby: lobby,
  zaderuve_loading: loading,
  zaderuve_room_1: sea,
  zaderuve_room_2: desert,
  zaderuve_room_3: heights,
  zaderuve_room_4: storm,
};

/** Sound effects by the names that the game uses. */
export const effects: Record<string, () => Signal[]> = {
  zaderuve_click: click,
  zaderuve_bullet: bullet,
  zaderuve_add_gold: addGold,
  zaderuve_dish: dish,
  zaderuve_boss_come: bossCome,
  zaderuve_boss_bomb: bossBomb,
  zaderuve_plane_bomb: planeBomb,
  zaderuve_get_reward: getReward,
  zaderuve_turntable: turntable,
  zaderuve_skill_frozen: skillFrozen,
  zaderuve_skill_violent: skillViolent,
  zaderuve_skill_Name: skillName,
};
