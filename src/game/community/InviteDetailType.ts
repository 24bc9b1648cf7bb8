/** Tabs of `TWorldInviteDetailPanelLogic`. */
export enum InviteDetailType {
  FriendDetail = 1,
  CoinDetail,
}
