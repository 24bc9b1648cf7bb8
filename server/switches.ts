/** What the operator can set without a new build. */
export const switches = {
  // versions of the phone app
  app_version: '1.0.0',
  app_version_main: '1.0.0',
  app_version_huawei: '1.0.0',
  vip_group_account: '800000000',
  // Real names are offered, not forced; 0 forces them.
  authenticaState: 1,

  // for both kinds of builds
  // Shots before the guides to rage, to the storm and to higher bets.
  newplayer_guide_firecount: [50, 100, 3000],
  guide_lottery_limit: 10000,
  rank_show_num: 20,
  rank_update_space: 20,
  rank_reward_string: '30元话费',
  gameVerifyRelease: false,
  // 0 keeps the client on this server.
  serverIndex: 0,
  serverIndex_huawei: 0,
  serverIndex_app: 0,
  starusers_type_num: [1, 4, 4],
  starusers_richman_select: 3,
};

/** The pictures of shared messages; the second is closed. */
export const shareCardsAt = (page: string) =>
  [0, 1, 2, 3, 4, 5].map((place) => ({
    isOpen: place !== 1,
    shareId: `share-${place}`,
    URL: `${page}/resources/image/share/share-${place}.webp`,
  }));
