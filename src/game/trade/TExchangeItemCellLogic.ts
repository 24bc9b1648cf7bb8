/*
 * Builds one prize card of the exchange and fills it with an offer. The nodes are created once
 * with empty texts, and show later fills the card or hides it. The button's handler reads the
 * stored offer when it's tapped, so a cell that got another offer opens the details of the prize
 * it shows now.
 */
import { Component, type Label, type SceneNode, type Sprite } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { playClick } from '../core/shortcuts.ts';
import { button, frame, picture, shrinking, type TextButton, text } from '../widgets/frames/index.ts';
import type { GridCell } from '../widgets/GridList.ts';
import { itemFrame } from '../widgets/itemFrame.ts';
import type { ExchangeOffer } from './ExchangeOffer.ts';
import { priceIcon, priceText } from './prices.ts';

/**
 * Larger than CARD by 12 in both directions, which leaves a gap between neighbouring cards.
 */
export const PITCH = { width: 228, height: 356 };
const CARD = { width: 216, height: 344 };

/** A prize in the list of the exchange. */
export class TExchangeItemCellLogic extends Component implements GridCell<ExchangeOffer> {
  static override readonly className: string = 'TExchangeItemCellLogic';

  titleLabel!: Label;
  iconSprite!: Sprite;
  priceSprite!: Sprite;
  priceLabel!: Label;
  exchangeButton!: TextButton;
  offer!: ExchangeOffer;

  static build(node: SceneNode) {
    const cell = node.addComponent(new TExchangeItemCellLogic());
    const card = picture(node, 'card', 0, 0, CARD).node;
    cell.titleLabel = shrinking(text(card, '', 0, 140, { style: 'strong', size: 27, bold: true }), 196);
    const shelf = picture(card, 'card-chosen', 0, 42, { width: 188, height: 150 }).node;
    picture(shelf, 'burst', 0, 4, { width: 176, height: 138 });
    cell.iconSprite = picture(shelf, null, 0, 4, { width: 116, height: 116 });
    cell.priceSprite = picture(card, null, 0, -58, { width: 40, height: 40 });
    cell.priceLabel = text(card, '', 0, -58, { style: 'strong', size: 28 });
    // The handler is given by its name as a string, so renaming the method requires a change here,
    // too.
    cell.exchangeButton = button(card, 'mint', 'small', '兑换', 0, -120, {
      width: 184,
      click: [cell, 'onClickExchengHandler'],
    });
    return cell;
  }

  show(offer: ExchangeOffer | null) {
    // A cell without an offer disappears completely, unlike an empty cell of the bag, which keeps
    // its card.
    this.node.active = offer !== null;
    if (offer) this.initExchangeItemInfo(offer);
  }

  initExchangeItemInfo(offer: ExchangeOffer) {
    this.offer = offer;
    const { name, itemID, need_items } = offer.dicVo;
    // The card has space for only the first item of the price. The details panel shows up to two.
    const [price] = need_items;
    this.titleLabel.text = name;
    this.iconSprite.frame = itemFrame(itemID);
    this.priceSprite.frame = frame(priceIcon(price.item_id));
    this.priceLabel.text = priceText(price);
    // center the icon and the amount together
    const width = this.priceLabel.node.width;
    // The width depends on the text, so it's read after the text is set. With an amount 60 wide,
    // the icon's middle is at -34, so the icon covers -54 to -14. The amount around 22 covers -8
    // to 52, which puts the pair almost exactly in the middle.
    this.priceSprite.node.x = 0 - width / 2 - 4;
    this.priceLabel.node.x = 22;
    // Only a stock of 0 means sold out. A negative stock counts as available, which matches the
    // stock check in the details panel. Sold-out prizes stay in the list with a disabled button.
    const isLeft = offer.left_count !== 0;
    this.exchangeButton.caption.text = `<b>${isLeft ? '兑换' : '库存不足'}</b>`;
    this.exchangeButton.interactable = isLeft;
  }

  onClickExchengHandler() {
    playClick();
    const { FISHING_UITYPE_COMMON_EXCHANGE_DETAILS: DETAILS } = KyUIIDDefine;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, DETAILS, this.offer);
  }
}
