/*
 * Turns a record of a past exchange into three texts and shows them in a row of a list. The names
 * come from the game's tables, the amounts from the record. The row is built once in code and then
 * filled again and again, or hidden when it gets no line.
 */
import { Component, type Label, type SceneNode } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import type { PBExchangeRecord } from '../../network/schema/World.ts';
import { billText } from '../data/billText.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import type { ItemCount } from '../data/tableValues.ts';
import { picture, shrinking, text } from '../widgets/frames/index.ts';
import type { GridCell } from '../widgets/GridList.ts';

export const ROW = { width: 606, height: 64 };
const WAN = 10_000;

/** Returns the text of a price. With `isForPoints`, amounts above 10,000 are shortened, as in "2万" for 20,000. */
function costText({ item_id, item_count }: ItemCount, isForPoints: boolean) {
  const name = TDicDatdaManager.getInstance().getDicItemById(item_id)?.name ?? '';
  // Comes before the shortening, so phone bills keep their own format even in an exchange for
  // points.
  if (item_id === ITEM_ID.TELEPHONE_BILL) return `${billText(item_count)}*${name}`;
  // Exactly 10,000 stays in full. Nothing is rounded: 25,000 becomes "2.5万" and 12,345 becomes
  // "1.2345万".
  if (isForPoints && item_count > WAN) return `${item_count / WAN}万*${name}`;
  return `${item_count}*${name}`;
}

/** Returns the texts for the time, the price and the prize of an exchange. */
export function recordTexts({ create_timestamp, exchange_id, quantity, need_items }: PBExchangeRecord) {
  // If the tables don't know the prize, the price and the prize stay blank and only the time is
  // shown.
  const prize = TDicDatdaManager.getInstance().getDicExchangeVoById(exchange_id);
  // One price in points is enough to shorten the large amounts of all prices in the record.
  const isForPoints = need_items.some(({ item_id }) => item_id === ITEM_ID.JIFEN);
  return {
    time: KyTimeUtil.GetFormatMontyDayStringByTime(create_timestamp * 1000, true),
    cost: prize ? need_items.map((item) => costText(item, isForPoints)).join('') : '',
    reward: prize ? `${prize.name}*${quantity}` : '',
  };
}

/** A past exchange, and whether its row has a background. */
export interface RecordLine {
  record: PBExchangeRecord;
  isStriped: boolean;
}

/** A row in the list of past exchanges. */
export class ExchangeRecordRow extends Component implements GridCell<RecordLine> {
  static override readonly className: string = 'ExchangeRecordRow';

  bgSprite!: SceneNode;
  timeLabel!: Label;
  costLabel!: Label;
  rewardLabel!: Label;

  static build(node: SceneNode) {
    const row = node.addComponent(new ExchangeRecordRow());
    row.bgSprite = picture(node, 'card', 0, 0, ROW).node;
    row.timeLabel = text(node, '', -218, 0, { style: 'minor', size: 24 });
    // Several prices are joined into one text, which can get long. The 206 stays below the 212
    // between the positions of the price and the prize.
    row.costLabel = shrinking(text(node, '', -22, 0, { style: 'strong', size: 25 }), 206);
    row.rewardLabel = shrinking(text(node, '', 190, 0, { style: 'strong', size: 25 }), 206);
    return row;
  }

  show(line: RecordLine | null) {
    // An empty row keeps its old texts, which are replaced before it is shown again.
    this.node.active = line !== null;
    if (!line) return;
    const { time, cost, reward } = recordTexts(line.record);
    this.bgSprite.active = line.isStriped;
    this.timeLabel.text = time;
    this.costLabel.text = cost;
    this.rewardLabel.text = reward;
  }
}
