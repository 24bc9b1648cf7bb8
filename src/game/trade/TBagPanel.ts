import type { ScrollView } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { GridList } from '../widgets/GridList.ts';
import { type BagSlot, ITEM_COUNT } from './BagSlot.ts';
import { PITCH, TBagCell } from './TBagCell.ts';

/** The player's bag. */
export class TBagPanel extends KyUILogic {
  static override readonly className: string = 'TBagPanel';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_BAG;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  scrollView!: ScrollView;

  itemsArr: BagSlot[] = [];
  #list!: GridList<BagSlot>;

  override onLoad() {
    super.onLoad();
    this.#list = new GridList(this.scrollView, {
      columns: 4,
      ...PITCH,
      fillsView: true,
      makeCell: (node) =>
        TBagCell.build(node, (slot) => this.onClickHandler(null, String(this.itemsArr.indexOf(slot)))),
    });
    this.analysisItems();
    // update the list after a gift
    this.hear(ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG, this.analysisItems);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.analysisItems);
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.oncloseHandler);
    sendEvent(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW, 'hideActiveView');
  }

  /** Shows the player's items. */
  analysisItems() {
    this.itemsArr = TPlayerInfo.getInstance()
      .getBagItems()
      .flatMap(slotsOf)
      .sort((one, other) => one.dicVo.sortID - other.dicVo.sortID);
    this.#list.show(this.itemsArr);
  }

  /** Closes the bag if `data` is "close". Otherwise, `data` is the index of a slot, whose item is then described. */
  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'close') this.close();
    else {
      const slot = this.itemsArr[Number(data)];
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_BAG_ITEMINFO, slot);
    }
  }

  oncloseHandler() {
    this.sendRemove();
  }
}

/** Divides the player's amount of an item into slots, the full ones first. Hidden items get no slots. */
function slotsOf({ item_id, count }: { item_id: number; count: number }): BagSlot[] {
  const dicVo = TDicDatdaManager.getInstance().getDicItemById(item_id);
  if (!dicVo || dicVo.noShow === 1) return [];
  const length = Math.max(Math.ceil(count / ITEM_COUNT), 1);
  return Array.from({ length }, (_, place) => ({
    item_id,
    count: Math.min(count - place * ITEM_COUNT, ITEM_COUNT),
    dicVo,
  }));
}
