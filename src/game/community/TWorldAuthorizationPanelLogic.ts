import type { Label, Sprite } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { itemFrame } from '../widgets/itemFrame.ts';
import { GrantButton } from './GrantButton.ts';

const HEIGHT = 410;
const TOP = HEIGHT / 8 + 80;

/** Asks players of the mini-game for their name and picture, and shows the reward for agreeing. */
export class TWorldAuthorizationPanelLogic extends KyUILogic {
  static override readonly className: string = 'TWorldAuthorizationPanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_AUTHOR_PANEL;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDAUTHOR_ZORDER;

  // set by the template, in the order of the rewards
  sprIconArr!: readonly Sprite[];
  labelNumArr!: readonly Label[];

  readonly getInfoBtn = new GrantButton();

  override onLoad() {
    super.onLoad();
    const rewards = TDicDatdaManager.getInstance().getGlobalDeFineValue('wechat_authorize_rewards') ?? [];
    for (const [i, { item_id, item_count }] of rewards.slice(0, this.sprIconArr.length).entries()) {
      this.sprIconArr[i].frame = itemFrame(item_id);
      this.labelNumArr[i].text = item_count;
    }
    this.getInfoBtn.open(TOP, HEIGHT);
    this.hear(DuDoreingEvent.EVENT_WORLD_WECHATAUTHOR_RESULT, this.close);
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
  }

  /** Only plays a sound. The invisible `GrantButton` over this button requests the player's name and picture. */
  OnClickGetAuthorReward() {
    this.PlayBtnClickEffect();
  }

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.close();
  }

  override onDestroy(bNotReleaseRes = false) {
    this.getInfoBtn.close();
    super.onDestroy(bNotReleaseRes);
  }
}
