/** The tabs of the invitations' details. */
export enum InviteDetailType {
  FriendDetail = 1,
  CoinDetail,
}
