/** Buttons of a message box. */
export enum KyCommonMessageBoxInfo {
  TYPE_SURE_CANCEL,
  TYPE_SURE,
  /** Only the close button in the corner. No code uses this yet. */
  TYPE_CANCEL,
}
