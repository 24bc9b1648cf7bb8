import { call, type RichText, type SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { RoomPanel } from './RoomPanel.ts';

const tellRoom = (isShowing: boolean) =>
  Ky.KyGameWorld.GetEventComponent().SendEvent(DuDoreingEvent.EVENT_ROOM_POPVIEW_SHOWING, isShowing);

/** Offers the relief of the day to a player who cannot pay for a shot any more. */
export class KyUIRoomBankruptLogic extends RoomPanel {
  static override readonly className: string = 'KyUIRoomBankruptLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_BANKRUPT;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_BANRUPTCY_VIEW;

  // bound by the template
  goldIcon!: SceneNode;
  buttomLight!: SceneNode;
  reliefTimesLabel!: RichText;

  leftUserReliefTimes = 0;

  override onLoad() {
    super.onLoad();
    tellRoom(true);
    this.leftUserReliefTimes = Fish.GetServerData().GetUserLeftReliefTimes() ?? 0;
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

  OnClickGetChief() {
    this.PlayBtnClickEffect();
    KyNetFishingSender.SendGetUserReliefMoney();
    this.OnClose();
  }

  OnClose() {
    this.DelayHideView(() => this.sendRemove());
  }

  override onDestroy(bNotReleaseRes = false) {
    tellRoom(false);
    super.onDestroy(bNotReleaseRes);
  }
}
