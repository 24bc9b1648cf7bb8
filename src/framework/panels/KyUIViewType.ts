/** The layer on which a panel opens. */
export enum KyUIViewType {
  UI_VIEWTYPE_NORMAL = 1,
  UI_VIEWTYPE_FIXED,
  UI_VIEWTYPE_POPUP,
}
