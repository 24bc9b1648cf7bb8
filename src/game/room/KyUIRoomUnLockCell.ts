import { Component, type Label, type SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import type { PBUnlockPaoBeiItem } from '../../network/schema/World.ts';
import { closePanel } from '../core/openPanel.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { playClick } from '../core/shortcuts.ts';
import type { KyTableViewItem } from '../widgets/KyTableViewUtils.ts';

const { FISHING_UITYPE_ROOM_CANNON_UNLOCK, FISHING_UITYPE_VIP_INFO } = KyUIIDDefine;

const WAN = 10_000;
const goldText = (gold: number) => (gold >= 10 * WAN ? `${Math.ceil(gold / WAN)}万金币` : `${gold}金币`);

/** A locked bet with the two ways to unlock it: gold spent on shots, or a VIP level. */
export class KyUIRoomUnLockCell extends Component implements KyTableViewItem {
  static override readonly className: string = 'KyUIRoomUnLockCell';

  // set by the template
  gunBetLabel!: Label;
  goldTextNode!: SceneNode;
  costConfLable!: Label;
  vipTextNode!: SceneNode;
  vipConfLable!: Label;
  beVipBtnNode!: SceneNode;

  Init({ paobei, unlock_vip, unlock_cost }: PBUnlockPaoBeiItem) {
    this.gunBetLabel.text = paobei;
    this.vipTextNode.active = unlock_vip !== 0;
    this.beVipBtnNode.active = unlock_vip !== 0;
    this.vipConfLable.text = unlock_vip;
    this.goldTextNode.active = unlock_cost !== 0;
    this.costConfLable.text = goldText(unlock_cost);
  }

  HandleClickEvent() {
    playClick();
    closePanel(FISHING_UITYPE_ROOM_CANNON_UNLOCK);
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, FISHING_UITYPE_VIP_INFO, FISHING_UITYPE_ROOM_CANNON_UNLOCK);
  }
}
