import { SceneNode } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KySpriteNumAlignType } from './KySpriteNumAlignType.ts';
import { KySpriteNumCell } from './KySpriteNumCell.ts';

const nNumLimit = 11;
/** Returns half of a size, rounded down so that digits stay sharp. */
const half = (size: number) => size >> 1;

/**
 * A number that is drawn with one picture for each digit. The picture of a 7 is called `strFileName` + "_7". Long
 * numbers are squeezed.
 */
export class DuDoreingUISpriteNum extends SceneNode {
  static override readonly className: string = 'DuDoreingUISpriteNum';

  readonly spriteNumCellArr = Array.from({ length: nNumLimit }, () => new KySpriteNumCell());
  strContentNum = '';
  nContentWidth = 160;
  nPerNumMaxWidth = 16;
  nAlignType = KySpriteNumAlignType.ALIGN_CENTER;
  fScaleX = 1;
  fScaleY = 1;

  constructor(public strFileName: string) {
    super(strFileName);
    this.SetShowNum(0);
  }

  // these settings take effect when the next number is shown

  SetSpriteImage(strFileName: string) {
    this.strFileName = strFileName;
  }

  SetShowAlign(nAlignType: KySpriteNumAlignType) {
    this.nAlignType = nAlignType;
  }

  /**
   * Sets the maximum width of the number (`a`) and the width of each digit (`b`). If `a` is an object, its `height` is
   * the width of each digit, despite the name.
   */
  SetNumContentSize(a: number | { width: number; height: number }, b = this.nPerNumMaxWidth) {
    const { width, height } = typeof a === 'number' ? { width: a, height: b } : a;
    this.nContentWidth = width;
    this.nPerNumMaxWidth = height;
  }

  SetScale(x?: number, y = x) {
    if (x === undefined || y === undefined) return;
    this.fScaleX = x;
    this.fScaleY = y;
    this.scaleX = x;
    this.scaleY = y;
  }

  SetShowNum(nNum: number) {
    if (typeof nNum !== 'number' || Number.isNaN(nNum)) {
      KyGameUtils.FishError('Ky', 'KySpriteNum: SetShowNum Error!', nNum);
      return;
    }
    if (nNum < 0) KyGameUtils.FishError('Ky', 'SetShowNumError!', nNum);
    const text = String(Math.max(nNum, 0));
    if (text === this.strContentNum && text !== '0') return;
    this.strContentNum = text;
    this.#draw(text.slice(0, nNumLimit));
  }

  #draw(digits: string) {
    const digitWidth = this.nPerNumMaxWidth;
    const width = digits.length * digitWidth;
    const left = {
      [KySpriteNumAlignType.AlIGN_LEFT]: 0,
      [KySpriteNumAlignType.ALIGN_CENTER]: half(-width),
      [KySpriteNumAlignType.ALIGN_RIGHT]: -width,
    }[this.nAlignType];
    this.spriteNumCellArr.forEach((cell, i) => {
      const digit = digits[i];
      const x = left + half(digitWidth) + i * digitWidth;
      const { node } = cell.sprNum;
      // add nodes only when they are needed, because even hidden nodes cost time
      if (digit && !node.parent) this.addChild(node);
      if (digit) cell.SetSpriteContent(`${this.strFileName}_${digit}`, digit, x, 0);
      else cell.SetVisible(false);
    });
    this.scaleX = this.fScaleX * Math.min(this.nContentWidth / width, 1);
  }
}
