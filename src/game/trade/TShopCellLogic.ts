import type { TextStyle } from '../../../art/ui/text.ts';
import { Button } from '../../engine/index.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { SHOP_TYPE, type TDicShopVo } from '../data/TDicShopVo.ts';
import { group, picture, shrinking, text } from '../widgets/frames/index.ts';
import { yuanOf } from './yuanOf.ts';

/** Pictures and colors that the cells of a group share. The shop has a group for gold and one for diamonds. */
export interface CellLook {
  ground: string;
  button: string;
  /** Color of the amount that the pack contains. */
  titleColor: string;
  digits: TextStyle;
  /** Icon beside a price in diamonds. */
  priceIcon?: string;
}

export const CELL = { width: 249, height: 336 };
const TIP_COLOR = '#5DDBFF';
const BUTTON = { width: 160, height: 54 };
/** Height of the area where the button can be touched. It is larger than the button's picture. */
const TOUCH_HEIGHT = 88;
const badges: Record<number, string | undefined> = { 1: 'shop_chaozhi', 2: 'shop_remai' };

/** A pack of gold or diamonds in the shop. */
export class TShopCellLogic extends KyUILogic {
  static override readonly className: string = 'TShopCellLogic';

  m_itemData!: TDicShopVo;
  m_callFunc: (product: TDicShopVo) => void = () => {};

  initCellData(itemData: TDicShopVo, look: CellLook, callFunc: (product: TDicShopVo) => void) {
    this.m_itemData = itemData;
    this.m_callFunc = callFunc;
    const isForMoney = itemData.stype === SHOP_TYPE.DIAMONDS;
    const { node } = this;
    node.setSize(CELL.width, CELL.height);
    picture(node, look.ground, 0, 0, { width: CELL.width - 15, height: CELL.height - 16 });
    picture(node, 'light', 0, 22, { width: 220, height: 220 }).node.opacity = 70;
    const [{ item_count: amount }] = itemData.items;
    const title = { style: look.digits, size: 40, color: look.titleColor };
    shrinking(text(node, amount, 0, 124, title), CELL.width - 56);
    picture(node, `shop_${isForMoney ? 'diamonds' : 'coin'}_${itemData.index}`, 0, 24);

    const [{ item_count: price }] = itemData.needItems;
    const rate = isForMoney
      ? `1元=${Math.floor((amount * 100) / price)}钻石`
      : `1钻=${Math.floor(amount / price)}金币`;
    shrinking(text(node, rate, 0, -74, { style: 'light', size: 24, bold: true, color: TIP_COLOR }), 216);
    this.#addButton(isForMoney ? `${yuanOf(price)}元` : String(price), look);
    const badge = badges[itemData.tag];
    if (badge) picture(node, badge, -68, 66);
  }

  #addButton(price: string, { button, digits, priceIcon }: CellLook) {
    const node = group(this.node, 0, -120, BUTTON.width + 40, TOUCH_HEIGHT, 'buyButton');
    picture(node, button, 0, 0, BUTTON);
    text(node, price, priceIcon ? -18 : 0, 1, { style: digits, size: 30 });
    if (priceIcon) picture(node, priceIcon, 10 + 8 * price.length, 1, { width: 34, height: 34 });
    const made = node.addComponent(new Button());
    made.pressScale = 0.94;
    made.addClick(this, 'onClickHandler');
  }

  onClickHandler() {
    this.m_callFunc(this.m_itemData);
  }
}
