import { SceneNode, Sprite } from '../../engine/index.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';

/** One digit of a `DuDoreingUISpriteNum`. */
export class KySpriteNumCell {
  readonly sprNum = new SceneNode('digit').addComponent(new Sprite());
  /** The digit, or an empty string while the cell is hidden. */
  strNum = '';

  get pos() {
    return this.sprNum.node.position;
  }

  SetSpriteContent(strSpriteFrame: string, strNum: string, x: number, y: number) {
    this.sprNum.frame = KyAtlasCached.GetSpriteFrame(strSpriteFrame);
    this.sprNum.node.setPosition(x, y);
    this.sprNum.node.active = true;
    this.strNum = strNum;
  }

  SetVisible(bVisible: boolean) {
    this.sprNum.node.active = bVisible;
    this.strNum = '';
  }
}
