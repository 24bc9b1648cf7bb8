/*
 * Shows the details of one bag slot and offers the actions that fit the item. InitUIData decides
 * from the item's data which buttons are visible, where they stand and how tall the window is. The
 * give button leads to the gift panel or, if the player's VIP level is too low, to a message about
 * the level needed. The looting button closes the panel and opens the check for the star treasure
 * room.
 */
import { bold, type Label, type RichText, type SceneNode, type Sprite } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import type { TextButton, WindowFrame } from '../widgets/frames/index.ts';
import { itemFrame } from '../widgets/itemFrame.ts';
import type { BagSlot } from './BagSlot.ts';
import { itemTexts } from './itemTexts.ts';

/** Maximum length of a centered description, in characters. Longer descriptions are aligned left. */
const MAX_CENTERED_LENGTH = 20;
/**
 * Window heights with and without the row of buttons.
 */
const HEIGHTS = { buttons: 640, none: 520 };
/** Distance of each button from the middle if there are two. */
const BUTTON_X = 150;

/** Describes an item of the bag, with buttons to give it away or use it. */
export class TBagItemInfoPanel extends KyUILogic {
  static override readonly className: string = 'TBagItemInfoPanel';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_BAG_ITEMINFO;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  frame!: WindowFrame;
  nameLabel!: RichText;
  describeLabel!: RichText;
  countLabel!: Label;
  iconSprite!: Sprite;
  giveButton!: TextButton;
  lootingButton!: SceneNode;

  slot!: BagSlot;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG, this.onZengsongResponder);
    // close if the connection is lost, because the item's count can be different after the reconnect
    this.hear(KyEventType.EVENT_LOGIC_RECONNECT_START, this.sendRemove);
  }

  override InitUIData(slot: BagSlot) {
    this.slot = slot;
    const { name, describe } = itemTexts(slot.dicVo);
    this.nameLabel.text = bold(name);
    // A line break makes a description count as long, however short it is. Without one, 20
    // characters are still centered and 21 are aligned left.
    const isLong = describe.includes('<br/>') || describe.length > MAX_CENTERED_LENGTH;
    this.describeLabel.set({ align: isLong ? 'left' : 'center' });
    this.describeLabel.text = bold(describe);
    this.countLabel.text = slot.count;
    this.iconSprite.frame = itemFrame(slot.item_id);

    // The item's data decides whether the give button is visible at all. The count of the slot
    // only decides whether it can be tapped.
    const canGive = slot.dicVo.zengSong > 0;
    const isMap = slot.item_id === ITEM_ID.STAR_MAP;
    this.giveButton.node.active = canGive;
    // For a star map, the give button moves to -150 to make room for the looting button at 150.
    // For other items it stands alone in the middle.
    this.giveButton.node.x = isMap ? 0 - BUTTON_X : 0;
    this.giveButton.interactable = slot.count > 0;
    this.lootingButton.active = isMap;
    this.lootingButton.x = BUTTON_X;
    // A star map needs the taller window even if it can't be given away, because the looting
    // button is in the same row.
    this.frame.height = canGive || isMap ? HEIGHTS.buttons : HEIGHTS.none;
  }

  onZengsongResponder() {
    this.close();
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    // Every value except "close" counts as a tap on the give button. The looting button has its
    // own handler.
    if (data === 'close') this.close();
    else this.#give();
  }

  #give() {
    const { zengSongVip } = this.slot.dicVo;
    // The required level itself is enough: if zengSongVip is 3, level 3 opens the gift panel,
    // while level 2 gets the message.
    if (TPlayerInfo.getInstance().getPlayerVo().vip_level >= zengSongVip) {
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_BAG_GIVEITEM, this.slot);
      return;
    }
    // Handed to the message box as a callback, so this panel stays open behind the message until
    // the callback runs.
    const openVip = () => {
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_VIP_INFO);
      this.close();
    };
    Ky.KyUIWorldShowCommonPopBox(`成为贵族${zengSongVip}开启赠送特权`, openVip, 2);
  }

  onClickLootingHandler() {
    this.close();
    const { FISHING_UITYPE_CHECK_ENTER_STAR_TREASURE_ROOM: CHECK } = KyUIIDDefine;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, CHECK, DuDoreingRoomType.ROOM_STAR_TREASURE);
  }
}
