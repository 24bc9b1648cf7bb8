/** The layers of panels, from the lowest to the highest. */
export enum KyUIAnchor {
  UI_ANCHOR_NORMAL,
  UI_ANCHOR_FIXED,
  UI_ANCHOR_POPUP,
}
