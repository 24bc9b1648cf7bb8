import { bold, escapeMarkup, type RichText, type SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingUIUtils } from '../core/DuDoreingUIUtils.ts';
import type { KyMaillData } from '../data/KyMaillData.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import type { WindowFrame } from '../widgets/frames/index.ts';
import type { KyUIOneRewardNodeLogic } from '../widgets/KyUIOneRewardNodeLogic.ts';
import { playerName } from '../widgets/playerName.ts';
import { slotsFor } from '../widgets/slotsFor.ts';
import { attachmentText, leftTimeText } from './mailTexts.ts';

const HEIGHT = 850;
const HEIGHT_WITHOUT_ATTACHMENTS = 650;

/** Shows a mail with its attachments. The mailbox has already marked the mail as read. */
export class KyUIFishingWorldMailDetailLogic extends KyUILogic {
  static override readonly className: string = 'KyUIFishingWorldMailDetailLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_DETAIL_VIEW;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_MYSTICAL;

  // set by the template
  mailBg!: WindowFrame;
  labelTitle!: RichText;
  labelSender!: RichText;
  labelContent!: RichText;
  labelExpiredTime!: RichText;
  rewardNode!: SceneNode;
  getRewradBtn!: SceneNode;
  sureBtn!: SceneNode;
  makeReward!: () => KyUIOneRewardNodeLogic;

  mailData!: KyMaillData;
  readonly rewardItemNodeArr: KyUIOneRewardNodeLogic[] = [];

  override onLoad() {
    super.onLoad();
    DuDoreingUIUtils.SetPopUITouchClose(this.node, this.mailBg.node, () => this.close());
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
    this.hear(DuDoreingEvent.EVENT_HANDLE_RECIEVE_MAIL_REWARD, this.OnClickSure);
    // close if the connection is lost: the attachments may already be claimed, although the response is missing
    this.hear(KyEventType.EVENT_LOGIC_RECONNECT_START, this.sendRemove);
  }

  override InitUIData(mail: KyMaillData) {
    this.mailData = mail;
    this.labelTitle.text = bold(mail.title);
    // The sender's name is escaped, because players choose their names. The other texts can contain markup.
    this.labelSender.text = bold(escapeMarkup(playerName(mail.sender_name)));
    this.labelContent.text = bold(mail.content);
    this.labelExpiredTime.text = leftTimeText(mail.expired_time);
    const isWaiting = mail.IsNotAttack();
    this.getRewradBtn.active = isWaiting;
    this.sureBtn.active = !isWaiting;
    const items = mail.rewardItem;
    const hasItems = items.length > 0;
    this.mailBg.height = hasItems ? HEIGHT : HEIGHT_WITHOUT_ATTACHMENTS;
    this.rewardNode.active = hasItems;
    for (const [place, slot] of slotsFor(this.rewardItemNodeArr, items.length, this.makeReward).entries()) {
      slot.SetReward(items[place].item_id, attachmentText(items[place]));
      slot.SetStatusGot(!isWaiting);
    }
  }

  OnClickGetReward() {
    this.PlayBtnClickEffect();
    KyNetFishingSender.SendPlayerAttackMailReq(this.mailData.id);
  }

  OnClickSure() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
