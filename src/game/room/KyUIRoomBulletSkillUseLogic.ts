import type { Label, SceneNode, Sprite } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { itemFrame } from '../widgets/itemFrame.ts';
import { RoomPanel } from './RoomPanel.ts';

/** Asks how many missiles to fire. */
export class KyUIRoomBulletSkillUseLogic extends RoomPanel {
  static override readonly className: string = 'KyUIRoomBulletSkillUseLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_USE_BULLET_SKILL;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_ROOM_USE_SKILL;

  // set by the template
  itemSpr!: Sprite;
  itemNumLabel!: Label;
  itemDiscriptionLabel!: Label;
  /** Explains how to get missiles. Shown instead of `useNode` when the player has none. */
  resourceNode!: SceneNode;
  useNode!: SceneNode;
  /** Buttons for different numbers of missiles. The last one is for all missiles. */
  useBtnArr: SceneNode[] = [];
  chooseMark!: SceneNode;

  /** Number of missiles for each button. The last number is a placeholder: its button uses all missiles. */
  readonly useNumArr = [1, 5, 10, 50, 100, 101];
  choosePos: readonly (readonly [x: number, y: number])[] = [];
  nSkillType = 0;
  nItemCount = 0;
  chooseUseValue = 1;

  override InitUIData(item: number) {
    this.nSkillType = item;
    this.nItemCount = TPlayerInfo.getInstance().getCacheItemById(item)?.count ?? 0;
    this.itemSpr.frame = itemFrame(item);
    this.itemNumLabel.text = this.nItemCount;
    this.itemDiscriptionLabel.text = TDicDatdaManager.getInstance().getDicItemById(item)?.describe ?? '';
    this.useNode.active = this.nItemCount > 0;
    this.resourceNode.active = this.nItemCount === 0;
    this.#offerNumbers();
  }

  /**
   * Hides the buttons that would use more missiles than the player has. The button for all missiles stays visible, and
   * takes the place of the first hidden button.
   */
  #offerNumbers() {
    const last = this.useBtnArr.length - 1;
    const missing = this.useNumArr.findIndex((number) => number > this.nItemCount);
    for (const [i, button] of this.useBtnArr.entries()) {
      button.active = i === last || this.nItemCount >= this.useNumArr[i];
      button.setPosition(...this.choosePos[i === last && missing >= 0 ? missing : i]);
    }
    this.chooseMark.setPosition(...this.choosePos[0]);
  }

  OnUseItemWithNum(button: { node: SceneNode }, data: string) {
    this.PlayBtnClickEffect();
    const place = Number(data) - 1;
    this.chooseUseValue = place === this.useBtnArr.length - 1 ? this.nItemCount : this.useNumArr[place];
    this.chooseMark.setPosition(button.node.x, button.node.y);
  }

  /** Uses the missiles. Closes the window first, so that a second tap does nothing. */
  OnClickUse() {
    if (this.isClosing || !this.isValid) return;
    this.PlayBtnClickEffect();
    this.close();
    KyNetFishingSender.SendRoomUseItemReq(this.nSkillType, this.chooseUseValue);
  }

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
