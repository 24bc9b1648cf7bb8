import type { Label, SceneNode } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { tableLogic, toast } from '../core/shortcuts.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { treasureRun } from '../room/treasureRun.ts';
import { show, type TextButton } from '../widgets/frames/index.ts';
import { PlacePanel } from '../widgets/PlacePanel.ts';

const RED = 0xe53232;
const WHITE = 0xffffff;

/**
 * Opens before the player enters the timed room. Shows the price of a new treasure run, or the time that is left in an
 * interrupted run.
 */
export class KyUIWorldCheckEnterStarTresureRoom extends PlacePanel {
  static override readonly className: string = 'KyUIWorldCheckEnterStarTresureRoom';

  override UIID = KyUIIDDefine.FISHING_UITYPE_CHECK_ENTER_STAR_TREASURE_ROOM;
  override nZOrder = KyUIZOrder.FISHING_ENTER_ROOM_CHECK_ZORDER;

  // set by the template
  costItemNumLabel!: Label;
  costItemNeedLabel!: Label;
  leftTimeLabel!: Label;
  moreNode!: SceneNode;
  costNode!: SceneNode;
  leftNode!: SceneNode;
  leftTimeEnterBtn!: TextButton;

  nRoomType: number = DuDoreingRoomType.ROOM_UNKNOW;
  bCanEnterRoom = false;

  override onLoad() {
    super.onLoad();
    this.moreNode.active = false;
  }

  override InitUIData(nRoomType: number) {
    this.nRoomType = nRoomType;
    const room = TDicDatdaManager.getInstance().getTDicRoomVoByRoomType(nRoomType);
    if (!room) {
      KyGameUtils.FishError('Ky', `there is no timed room ${nRoomType}`);
      this.sendRemove();
      return;
    }
    const { record, limit, isNew } = treasureRun(nRoomType);
    this.costNode.active = isNew;
    this.leftNode.active = !isNew;
    this.leftTimeEnterBtn.caption.text = isNew ? '<b>开始夺宝</b>' : '<b>继续夺宝</b>';
    const needed = room.needItemNum ?? 0;
    const held = TPlayerInfo.getInstance().getCacheItemById(room.needItemId ?? 0)?.count ?? 0;
    this.bCanEnterRoom = !isNew || held >= needed;
    this.costItemNumLabel.text = held;
    this.costItemNumLabel.node.color = held < needed ? RED : WHITE;
    this.costItemNeedLabel.text = `/${needed}`;
    this.leftTimeLabel.text = `剩余时长:${limit - (record?.play_second ?? 0)}秒`;
  }

  HandleClick(_button: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'close') this.close();
    else if (data === 'more') show(this.moreNode, !this.moreNode.active, 0.12);
    else if (!this.bCanEnterRoom) toast('星图数量不足，无法开启夺宝！');
    else {
      tableLogic().CheckAndEnterRoom(this.nRoomType, this.UIID);
    }
  }
}
