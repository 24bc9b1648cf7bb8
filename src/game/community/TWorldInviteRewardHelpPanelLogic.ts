import type { SceneNode, ScrollView } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { coinsOfLevel } from './inviteCoins.ts';

const FIRST = 40;
const PITCH = 84;

/** Lists the dragon coins that players get when invited friends reach VIP levels. */
export class TWorldInviteRewardHelpPanelLogic extends KyUILogic {
  static override readonly className: string = 'TWorldInviteRewardHelpPanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE_REWARD_HELP;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDINVITE_HELP_ZORDER;

  // set by the template
  tableView!: ScrollView;
  /** Adds a row, with or without a background. */
  addLine!: (level: number, coins: number, hasGround: boolean) => SceneNode;

  override onLoad() {
    super.onLoad();
    const { EVENT_SCENE_EXITWORLD } = DuDoreingEvent;
    this.hear(EVENT_SCENE_EXITWORLD, this.sendRemove);
  }

  override ScaleActionCallfunc() {
    const levels = [...TDicDatdaManager.getInstance().getAllInviteCoinInfo().keys()];
    for (const [i, level] of levels.entries()) {
      this.addLine(level, coinsOfLevel(level), i % 2 === 0).y = 0 - (FIRST + PITCH * i);
    }
    this.tableView.content.height = FIRST + PITCH * levels.length;
  }

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
