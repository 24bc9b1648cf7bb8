import {
  bezierTo,
  forever,
  type Label,
  moveBy,
  type Point,
  type SceneNode,
  type Sprite,
  sequence,
} from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import type { PBYundingZhengBaRankItem } from '../../network/schema/World.ts';
import { isVoucher, shortName } from '../community/rankTexts.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { frame } from '../widgets/frames/index.ts';
import type { PlayerPicture } from '../widgets/PlayerPicture.ts';
import { RoomPanel } from './RoomPanel.ts';

const SHOWN_SECONDS = 4;
const SWAP_SECONDS = 0.7;
const MEDALS = 3;
const ABOVE = { x: -20, y: 47 };
const BELOW = { x: 55, y: -153 };

export interface RankCard {
  node: SceneNode;
  picture: PlayerPicture;
  badge: Sprite;
  rank: Label;
  name: Label;
  reward: Label;
  arrow: SceneNode;
}

function rewardText({ reward }: PBYundingZhengBaRankItem) {
  const [prize] = reward?.items ?? [];
  const item = prize && TDicDatdaManager.getInstance().getDicItemById(prize.item_id);
  if (!item) return '';
  return isVoucher(prize.item_id) ? `奖励${item.name}` : `奖励${prize.item_count}个${item.name}`;
}

/** Shows that the player has overtaken another one in the daily ranking: their two cards change places. */
export class DuDoreingRoomRankChangeLogic extends RoomPanel {
  static override readonly className: string = 'DuDoreingRoomRankChangeLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_RANKCHANGE;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_SPECAIL_TOUCHSTAGE;

  // set by the template
  nodeMyNode!: RankCard;
  nodeOtherNode!: RankCard;

  override onLoad() {
    super.onLoad();
    this.#pass(this.nodeMyNode, BELOW, { x: 300, y: -53 }, ABOVE, 20);
    this.#pass(this.nodeOtherNode, ABOVE, { x: -300, y: -53 }, BELOW, -20);
  }

  #pass({ node, arrow }: RankCard, from: Point, side: Point, to: Point, bob: number) {
    node.setPosition(from.x, from.y);
    node.runAction(bezierTo(SWAP_SECONDS, from, side, to));
    arrow.runAction(forever(sequence(moveBy(0.4, 0, bob), moveBy(0.4, 0, 0 - bob))));
  }

  override InitUIData([mine, other]: readonly [PBYundingZhengBaRankItem, PBYundingZhengBaRankItem]) {
    this.#fill(this.nodeMyNode, { ...mine, name: TPlayerInfo.getInstance().getPlayerVo().nick_name });
    this.#fill(this.nodeOtherNode, other);
    this.scheduleOnce(() => this.close(), SHOWN_SECONDS);
  }

  #fill(card: RankCard, item: PBYundingZhengBaRankItem) {
    const hasMedal = item.ranking <= MEDALS;
    card.badge.frame = frame(`phb_mingci${hasMedal ? item.ranking : ''}`);
    card.rank.node.active = !hasMedal;
    card.rank.text = item.ranking;
    card.name.text = shortName(item.name);
    card.reward.text = rewardText(item);
    card.picture.show(item.headurl);
  }
}
