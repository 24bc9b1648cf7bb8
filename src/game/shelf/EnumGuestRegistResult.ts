/** Result of registering the account of a guest. Not used in the game yet. */
export enum EnumGuestRegistResult {
  enumGuestRegistResultSucc = 0,
  enumGuestRegistResultGuestAccountNotExist,
  enumGuestRegistResultGuestPasswordError,
  enumGuestRegistResultRegistAccountExist,
  enumGuestRegistResultRegistPasswordInvalid,
  enumGuestRegistResultRegistAccountInvalid,
  enumGuestRegistResultModifyDBError,
  enumGuestRegistResultModifyCacheError,
  enumGuestRegistResultYouAreNotGuest,
  enumGuestRegistResultGuestAccountUserIDNotMatch,
  enumGuestRegistResultWrongVerificationCode,
  enumGuestRegistResultAuthFailed,
  enumGuestRegistResultRegistUnknownError = 100,
}
