import { Label, type SceneNode, Sprite } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { tableLogic } from '../core/shortcuts.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { itemFrame } from '../widgets/itemFrame.ts';

/** Time from the tap until the player enters the first room. */
const FLIGHT_SECONDS = 2;

/** Welcome gift: shows new players the items that they got with their account. A tap leads to the first room. */
export class KyUIZaderuveWorldFirstGiftLogic extends KyUILogic {
  static override readonly className: string = 'KyUIZaderuveWorldFirstGiftLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_FIRST_LOGIN_GIFT;
  override nZOrder = KyUIZOrder.FISHING_WORLDFUNCBTNPANEL_ZORDER;

  /** Set by the template: a node for each item, with children named "itemSpr" and "label". */
  itemArr!: SceneNode[];

  #isLeaving = false;

  get itemData() {
    return TDicDatdaManager.getInstance().GetPlayerInitData()?.item ?? [];
  }

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.OnCLoseView);
    sendEvent(DuDoreingEvent.EVENT_IN_FISTR_GIFT_SHOW_NO_MONEY);
    for (const [place, { Item_id, Item_count }] of this.itemData.entries()) {
      const slot = this.itemArr[place];
      const icon = slot.find('itemSpr')?.getComponent(Sprite);
      const count = slot.find('label')?.getComponent(Label);
      if (icon) icon.frame = itemFrame(Number(Item_id));
      if (count) count.text = Item_count;
    }
  }

  /** Lets the items fly, then enters the first room. Another tap only makes the items fly again. */
  OnClickEvent() {
    this.PlayBtnClickEffect();
    for (const [place, { Item_id }] of this.itemData.entries()) {
      const start = this.itemArr[place].toWorld({ x: 0, y: 0 });
      sendEvent(KyEventType.EVENT_MONEY_DATA_CAHNGE, Number(Item_id));
      sendEvent(DuDoreingEvent.EVENT_WORLD_SHOW_ITEM_DROP_ITEM, Number(Item_id), start);
    }
    if (this.#isLeaving) return;
    this.#isLeaving = true;
    this.scheduleOnce(() => this.#enterRoom(), FLIGHT_SECONDS);
  }

  /** Enters the first room. If that fails, the player can tap again. */
  #enterRoom() {
    this.#isLeaving = false;
    tableLogic().CheckAndEnterRoom(DuDoreingRoomType.ROOM_1);
  }

  OnCLoseView() {
    this.sendRemove();
  }
}
