import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';

const { CreateAnimation, CreateAnimationClip, RemoveAnimationClip } = KyAnimationUtils;

const FRAMES_A_SECOND = 30;

/** Clips that effects play by name. They need the atlases of the room or hall. */
export const DuDoreingRoomAniResource = {
  LoadAnimation() {
    CreateAnimation('zaderuve_shot_bomb_eff_1', 'zaderuve_shot_boom_1_', 8, FRAMES_A_SECOND);
    CreateAnimation('zaderuve_shot_net_eff_5', 'zaderuve_shot_boom_5_', 8, FRAMES_A_SECOND);
    CreateAnimation('zaderuve_shot_net_eff_1', 'zaderuve_shot_boom_1_', 8, FRAMES_A_SECOND);
    CreateAnimationClip('GoldEff', 'fishing_gold_icon1_1_', 5);
  },

  /** Creates the clips of coins and diamonds. They stay loaded until the player returns to the login. */
  InitWorldAnim() {
    CreateAnimationClip('gold_icon1', 'fishing_drop_icon_1_', 8);
    CreateAnimationClip('gold_diamond1', 'fishing_drop_icon_2_', 8);
  },

  ReleaseRoomAnim() {
    RemoveAnimationClip('zaderuve_shot_bomb_eff_1');
    RemoveAnimationClip('zaderuve_shot_net_eff_5');
    RemoveAnimationClip('zaderuve_shot_net_eff_1');
    RemoveAnimationClip('GoldEff');
  },

  ReleaseWorldAnim() {
    RemoveAnimationClip('gold_icon1');
    RemoveAnimationClip('gold_diamond1');
  },
};
