/** Which buttons a message box has. */
export enum KyCommonMessageBoxInfo {
  TYPE_SURE_CANCEL,
  TYPE_SURE,
  /** Only the cross at the corner. */
  TYPE_CANCEL,
}
