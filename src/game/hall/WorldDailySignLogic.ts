import type { Label, SceneNode, Sprite } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import type { ItemCount } from '../data/tableValues.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { frame, type TextButton } from '../widgets/frames/index.ts';
import { itemFrame } from '../widgets/itemFrame.ts';

const DAYS = 7;
const LIGHT_WIDTH = 214;
const LAST_LIGHT_WIDTH = 380;

function show({ item_id, item_count }: ItemCount, icon: Sprite, count: Label) {
  icon.frame = itemFrame(item_id);
  count.text = item_count;
}

/** Daily sign-in with a reward for each of seven days. On the eighth day, the first reward follows again. */
export class WorldDailySignLogic extends KyUILogic {
  static override readonly className: string = 'WorldDailySignLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_DAILY_SIGN;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_DAILY_SIGN_ZORDER;

  readonly chooseLightPosArr = [
    { x: -231, y: 1.5 },
    { x: -71, y: 1.5 },
    { x: 89, y: 1.5 },
    { x: 249, y: 1.5 },
    { x: -248, y: -224 },
    { x: -88, y: -224 },
    { x: 158, y: -224 },
  ];

  // set by the template
  /** Background of each day. */
  slotArr!: Sprite[];
  rewardSprArr!: Sprite[];
  rewardNumLabelArr!: Label[];
  gotMarkArr!: SceneNode[];
  /** Plus sign between the two rewards of the last day. Hidden if there is only one reward. */
  morePlusMark!: SceneNode;
  morePlusItemIDSpr!: Sprite;
  morePlusItemCountLabel!: Label;
  canGetLight!: SceneNode;
  signBtn!: TextButton;

  /** True if this window is one of the welcome windows. When it closes, the next one opens. */
  bBackToCheckPopUI = false;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, this.RefreshGotStatus);
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.RefreshGotStatus);
    this.hear(DuDoreingEvent.EVENT_NEW_DAY, this.RefreshGotStatus);
    const days = TDicDatdaManager.getInstance().dailySignData?.sign_reward ?? [];
    for (const [day, { rewards }] of days.entries()) {
      show(rewards[0], this.rewardSprArr[day], this.rewardNumLabelArr[day]);
    }
    const more = days.at(-1)?.rewards.slice(1).at(-1);
    this.morePlusMark.active = more !== undefined;
    if (more) show(more, this.morePlusItemIDSpr, this.morePlusItemCountLabel);
    this.RefreshGotStatus();
  }

  override InitUIData(bBackToCheckPopUI = false) {
    this.bBackToCheckPopUI = bBackToCheckPopUI;
  }

  RefreshGotStatus() {
    const player = TPlayerInfo.getInstance().getPlayerVo();
    const isSigned = KyTimeUtil.IsToday(player.daily_sign_time * 1000);
    // after the seventh sign-in, all seven days stay marked until midnight, and then the marks start again
    while (player.daily_sign_day > DAYS || (player.daily_sign_day === DAYS && !isSigned)) {
      player.daily_sign_day -= DAYS;
    }
    const day = player.daily_sign_day;
    for (const [place, mark] of this.gotMarkArr.entries()) mark.active = place < day;
    for (const [place, slot] of this.slotArr.entries()) {
      const isNext = place === day && !isSigned;
      slot.frame = frame(isNext ? 'card-chosen' : place === DAYS - 1 ? 'card-special' : 'card');
      // the glow lies behind the card that the player can claim now, but in front of all other cards
      slot.node.zIndex = isNext ? 2 : 0;
    }

    this.signBtn.interactable = !isSigned;
    this.signBtn.caption.text = isSigned ? '已签到' : '签到领奖';
    this.canGetLight.active = !isSigned;
    if (isSigned) return;
    const { x, y } = this.chooseLightPosArr[day];
    this.canGetLight.setPosition(x, y);
    this.canGetLight.width = day === DAYS - 1 ? LAST_LIGHT_WIDTH : LIGHT_WIDTH;
  }

  HandleClickSign() {
    this.PlayBtnClickEffect();
    KyNetFishingSender.SendGetDailySignRewardReq();
  }

  HandleClickClose() {
    this.PlayBtnClickEffect();
    this.DelayHideView(() => {
      if (this.bBackToCheckPopUI) sendEvent(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
      this.sendRemove();
    });
  }
}
