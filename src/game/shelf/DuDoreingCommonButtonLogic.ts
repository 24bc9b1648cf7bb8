import { Component, contains, type Point, type Sprite, type Touch } from '../../engine/index.ts';
import { frame } from '../widgets/frames/index.ts';

/** A button that can be chosen, like a tab. Not used in the game yet. */
export class DuDoreingCommonButtonLogic extends Component {
  static override readonly className: string = 'DuDoreingCommonButtonLogic';

  // set by the template; the background's anchor must be in the middle of its left side
  sprBtnBg!: Sprite;
  sprBtnTitle!: Sprite;

  strNormalSprite = '';
  strSelectSprite = '';
  strNormalTitleSprite = '';
  strSelectTitleSprite = '';
  nButtonIndex = 0;
  callBack: ((index: number) => void) | null = null;
  /** False while this button is the chosen one. */
  bButtonEnable = true;
  /** Position of the title. If null, the title stays where the template has put it. */
  posFix: Point | null = null;

  override start() {
    const { node } = this.sprBtnBg;
    node.on('capture-touchstart', this.#start, this);
    node.on('capture-touchmove', this.#move, this);
    node.on('capture-touchend', this.#end, this);
    node.on('capture-touchcancel', this.#cancel, this);
  }

  ResetCommonButton(
    strNormalSprite: string,
    strSelectSprite: string,
    strNormalTitleSprite: string,
    strSelectTitleSprite: string,
    nIndex: number,
    callFunc: (index: number) => void,
  ) {
    this.strNormalSprite = strNormalSprite;
    this.strSelectSprite = strSelectSprite;
    this.strNormalTitleSprite = strNormalTitleSprite;
    this.strSelectTitleSprite = strSelectTitleSprite;
    this.nButtonIndex = nIndex;
    this.callBack = callFunc;
    this.#show(false);
  }

  SetButtonEnable(bEnable: boolean) {
    this.bButtonEnable = bEnable;
    this.#show(!bEnable);
  }

  SetFixPos(pos: Point) {
    this.posFix = pos;
  }

  SetFixCenter() {
    this.posFix = { x: (this.sprBtnBg.node.width - this.sprBtnTitle.node.width) / 2, y: 0 };
  }

  #show(isSelected: boolean) {
    this.sprBtnBg.frame = frame(isSelected ? this.strSelectSprite : this.strNormalSprite);
    this.sprBtnTitle.frame = frame(isSelected ? this.strSelectTitleSprite : this.strNormalTitleSprite);
    if (this.posFix) this.sprBtnTitle.node.setPosition(this.posFix.x, this.posFix.y);
  }

  #isInside(touch: Touch) {
    const { node } = this.sprBtnBg;
    const { width, height } = node;
    return contains({ x: 0, y: 0 - height / 2, width, height }, node.toLocal(touch));
  }

  #start() {
    if (this.bButtonEnable) this.#show(true);
  }

  #move(touch: Touch) {
    if (this.bButtonEnable) this.#show(this.#isInside(touch));
  }

  #end(touch: Touch) {
    if (!this.bButtonEnable) return;
    const isInside = this.#isInside(touch);
    this.SetButtonEnable(!isInside);
    if (isInside) this.callBack?.(this.nButtonIndex);
  }

  #cancel(touch: Touch) {
    if (this.bButtonEnable) this.SetButtonEnable(!this.#isInside(touch));
  }
}
