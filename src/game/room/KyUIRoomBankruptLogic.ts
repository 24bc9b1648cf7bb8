import { call, type RichText, type SceneNode } from '../../engine/index.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PbCsGamePlayerShopPurchaseMsg } from '../../network/schema/World.ts';
import { isGold } from '../data/isGold.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { leftReliefTimes } from '../messages/leftReliefTimes.ts';
import { RoomPopUp } from './RoomPopUp.ts';

/** Offers relief gold to players who can't afford a shot. */
export class KyUIRoomBankruptLogic extends RoomPopUp {
  static override readonly className: string = 'KyUIRoomBankruptLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_BANKRUPT;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_BANRUPTCY_VIEW;

  // set by the template
  goldIcon!: SceneNode;
  buttomLight!: SceneNode;
  reliefTimesLabel!: RichText;

  leftUserReliefTimes = 0;

  override onLoad() {
    super.onLoad();
    this.leftUserReliefTimes = leftReliefTimes() ?? 0;
    this.hear(ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE, this.#takePurchase);
    this.reliefTimesLabel.text = `<color=#00ff00><b>剩余领取${this.leftUserReliefTimes}次</b></c>`;
    this.buttomLight.active = false;
    KyAnimationUtils.ScaleToShow11(
      this.goldIcon,
      0,
      call(() => {
        this.buttomLight.active = true;
        KyAnimationUtils.ScaleToShow11(this.buttomLight);
      }),
    );
  }

  #takePurchase(_event: number, { order_info }: PbCsGamePlayerShopPurchaseMsg) {
    if (order_info?.buy_items?.items.some(({ item_id }) => isGold(item_id))) this.OnClose();
  }

  OnClickGetChief() {
    this.PlayBtnClickEffect();
    KyNetFishingSender.SendGetUserReliefMoney();
    this.OnClose();
  }

  OnClose() {
    this.close();
  }
}
