/** Settings that the operator can change without a new build. Clients read them at their start. */
export const switches = {
  // versions of the phone app
  app_version: '1.0.0',
  app_version_main: '1.0.0',
  app_version_huawei: '1.0.0',
  vip_group_account: '800000000',
  // The phone app asks for the player's real name at each login (0), at each start (1) or never (2).
  authenticaState: 1,

  // Clients get two copies of the settings below, named `single` and `double`.

  // Numbers of shots after which the game explains the first skill, the second skill, and higher bets.
  newplayer_guide_firecount: [50, 100, 3000],
  guide_lottery_limit: 10000,
  rank_show_num: 20,
  rank_update_space: 20,
  rank_reward_string: '30元话费',
  gameVerifyRelease: false,
  // Server that each kind of client connects to. 0 is this one.
  serverIndex: 0,
  serverIndex_huawei: 0,
  serverIndex_app: 0,
  starusers_type_num: [1, 4, 4],
  starusers_richman_select: 3,
};

/** Returns the pictures for messages that players share with friends. The second picture is switched off. */
export const shareCardsAt = (page: string) =>
  [0, 1, 2, 3, 4, 5].map((place) => ({
    isOpen: place !== 1,
    shareId: `share-${place}`,
    URL: `${page}/resources/image/share/share-${place}.webp`,
  }));
