/** Alignment of a number: its left end, its middle or its right end is at the position of the node. */
export enum KySpriteNumAlignType {
  AlIGN_LEFT = 0,
  ALIGN_CENTER = 1,
  ALIGN_RIGHT = 2,
}
