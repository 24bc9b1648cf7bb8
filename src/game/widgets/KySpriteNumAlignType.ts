/** The part of a number that is at the position of its node. */
export enum KySpriteNumAlignType {
  AlIGN_LEFT = 0,
  ALIGN_CENTER = 1,
  ALIGN_RIGHT = 2,
}
