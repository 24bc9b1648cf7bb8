/** How the registration of a guest's account ended. */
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
