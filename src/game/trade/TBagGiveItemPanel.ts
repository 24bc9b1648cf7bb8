/*
 * Collects the receiver's id and the number of items for a gift from one bag slot, then opens the
 * confirmation. The id is first compared with the player's own and with the last search result,
 * and only then sent to the server. Both a stored result and a new response end in #confirm, which
 * puts the gift together. The panel itself stays open meanwhile and closes when the server reports
 * the gift or the connection is lost.
 */
import type { RichText, Sprite, TextBox } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { userIdOf } from '../../network/schema/codec.ts';
import type { PBPlayerShowInfo, PbCsGameGetPlayerInfoResMsg } from '../../network/schema/World.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { toast } from '../core/shortcuts.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { itemFrame } from '../widgets/itemFrame.ts';
import type { Stepper } from '../widgets/stepper.ts';
import type { BagSlot } from './BagSlot.ts';

/** A gift that the player hasn't confirmed yet. */
export interface Gift {
  playerData: PBPlayerShowInfo;
  count: number;
  itemId: number;
}

/** Lets the player choose the receiver and the number of items for a gift. */
export class TBagGiveItemPanel extends KyUILogic {
  static override readonly className: string = 'TBagGiveItemPanel';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_BAG_GIVEITEM;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  idEditBox!: TextBox;
  stepper!: Stepper;
  ownedLabel!: RichText;
  iconSprite!: Sprite;

  slot!: BagSlot;
  /**
   * Number of items to give. After this initial value it's changed only through #setCount, so that
   * the label shows the same number.
   */
  zsCount = 1;
  /** The server's response to the last search for a receiver. */
  zsPlayerInfo: PbCsGameGetPlayerInfoResMsg | null = null;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_GET_PLAYER_INFO, this.onZsPlayerInfoResponder);
    this.hear(ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG, this.onZengSongItemResponder);
    this.hear(KyEventType.EVENT_LOGIC_RECONNECT_START, this.sendRemove);
  }

  override InitUIData(slot: BagSlot) {
    this.slot = slot;
    this.#setCount(1);
    // An empty slot leaves nothing to choose, so both stepper buttons are disabled and the count
    // stays at 1.
    this.stepper.more.interactable = slot.count > 0;
    this.stepper.less.interactable = slot.count > 0;
    this.ownedLabel.text = `<b>拥有${slot.count}个</b><b>${slot.dicVo.name}</b>`;
    this.iconSprite.frame = itemFrame(slot.item_id);
  }

  #setCount(count: number) {
    this.zsCount = count;
    this.stepper.count.text = count;
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'close' || data === 'cancel') this.close();
    else if (data === 'ok') this.#findReceiver();
    else this.#step(data === 'add' ? 1 : -1);
  }

  /** Increases or decreases the count by 1. Above the maximum, it becomes 1. Below 1, it becomes the maximum. */
  #step(change: number) {
    // The maximum is the count of this slot, not the player's whole amount, which can be spread
    // over several slots. With 5 items in the slot, a step up from 5 gives 6 and becomes 1, and a
    // step down from 1 gives 0 and becomes 5.
    const count = this.zsCount + change;
    if (count < 1) this.#setCount(this.slot.count);
    else this.#setCount(count > this.slot.count ? 1 : count);
  }

  #findReceiver() {
    // Spaces around the number are allowed, so " 1024 " gives "1024". An empty box or an input
    // such as "10a4" gives undefined and leads to the message.
    const digits = /^\s*(\d+)\s*$/.exec(this.idEditBox.text)?.[1];
    if (!digits) {
      toast('请输入正确用户编号');
      return;
    }
    const uid = userIdOf(digits);
    // If the last search already found this id, the confirmation opens at once without a new
    // request, for example when the player cancelled it to change the count.
    if (uid === TPlayerInfo.getInstance().getPlayerVo().uid) toast('不能赠送给自己哦');
    else if (this.zsPlayerInfo?.info?.uid === uid) this.#confirm(this.zsPlayerInfo.info);
    else KyNetFishingSender.SendGetPlayerInfoReg(uid);
  }

  onZsPlayerInfoResponder(_event: number, answer: PbCsGameGetPlayerInfoResMsg) {
    // Stored even if it has no info. It then replaces an earlier result, nothing opens, and the
    // next "ok" sends a new request.
    this.zsPlayerInfo = answer;
    if (answer.info) this.#confirm(answer.info);
  }

  #confirm(playerData: PBPlayerShowInfo) {
    // Takes the count at this moment, so steps made while the search was running are included.
    const gift: Gift = { playerData, count: this.zsCount, itemId: this.slot.item_id };
    const { FISHING_UITYPE_COMMON_BAG_GIVE_CONFIRM: CONFIRM } = KyUIIDDefine;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, CONFIRM, gift);
  }

  onZengSongItemResponder() {
    toast('赠送成功');
    this.close();
  }
}
