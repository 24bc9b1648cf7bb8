/** Part of a number that is at the position of its node: the left end, the middle or the right end. */
export enum KySpriteNumAlignType {
  AlIGN_LEFT = 0,
  ALIGN_CENTER = 1,
  ALIGN_RIGHT = 2,
}
