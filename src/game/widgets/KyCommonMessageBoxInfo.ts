/** Buttons of a message box. */
export enum KyCommonMessageBoxInfo {
  TYPE_SURE_CANCEL,
  TYPE_SURE,
  /** Only the close button in the corner. Not used yet. */
  TYPE_CANCEL,
}
