/** Which part of a number stands at its node's place. */
export enum KySpriteNumAlignType {
  AlIGN_LEFT = 0,
  ALIGN_CENTER = 1,
  ALIGN_RIGHT = 2,
}
