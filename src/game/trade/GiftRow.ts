/*
 * Fills a row of the shop with a gift pack's coins, price and rate, and separately with the number
 * of purchases left today. The two steps are independent, so the number can change without setting
 * the rest again.
 */
import { type Button, Component, type Label, type RichText, type Sprite } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingUIHelper } from '../core/DuDoreingUIHelper.ts';
import type { TDicShopVo } from '../data/TDicShopVo.ts';
import { frame } from '../widgets/frames/index.ts';

/** Number of the picture for the first gift pack. Each following pack has the next picture. */
const FIRST_PICTURE = 3;
const note = (text: string) => `<color=#5DDBFF><b>${text}</b></color>`;

/** One of the daily gift packs. */
export class GiftRow extends Component {
  static override readonly className: string = 'GiftRow';

  // set by the template
  CoinLabel!: Label;
  flagLabel!: Sprite;
  rateLabel!: RichText;
  buyCountLabel!: RichText;
  buyButton!: Button;
  priceLabel!: Label;
  diamonsCountLabel!: Label;
  iconSprite!: Sprite;

  show({ items, needItems, tag, cost }: TDicShopVo, place: number) {
    // Only the first entry of each list counts, and both lists must have one.
    const [{ item_count: coins }] = items;
    const [{ item_count: price }] = needItems;
    this.CoinLabel.text = KyGameUtils.converMoney(String(coins));
    this.flagLabel.frame = frame(`zaderuve_preferential_mark_${tag === 1 ? 1 : 2}`);
    // Coins per diamond, rounded down: 100,000 coins for 30 diamonds give 3333.
    this.rateLabel.text = note(`1钻=${Math.floor(coins / price)}金币`);
    this.priceLabel.text = price;
    this.diamonsCountLabel.text = cost;
    // Places count from 0, so place 2 gets `shop_coin_5`.
    this.iconSprite.frame = frame(`shop_coin_${FIRST_PICTURE + place}`);
  }

  showLeft(left: number) {
    this.buyCountLabel.text = note(left > 0 ? `今日还可以购买${left}次` : '明日可再次购买');
    // At 0 or less the button is both disabled and grey.
    this.buyButton.interactable = left > 0;
    DuDoreingUIHelper.SetNodeState(this.buyButton.node, left > 0 ? 'normal' : 'grey');
  }
}
