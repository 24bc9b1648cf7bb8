import { Component, type RichText, type SceneNode, type Sprite } from '../../engine/index.ts';
import type { KyMaillData } from '../data/KyMaillData.ts';
import { frame } from '../widgets/frames/index.ts';
import type { KyTableViewItem, KyTableViewUtils } from '../widgets/KyTableViewUtils.ts';
import { slotsFor } from '../widgets/slotsFor.ts';
import { MailAttachment } from './MailAttachment.ts';
import { leftTimeText } from './mailTexts.ts';

type OpenMail = (mail: KyMaillData) => void;

/** Vertical position of the title if there are attachments below it. Otherwise, the title is in the middle. */
const TITLE_Y = 32;

/** A row of the mailbox. */
export class DuDoreingWorldMailTitleCellLogic extends Component implements KyTableViewItem {
  static override readonly className: string = 'DuDoreingWorldMailTitleCellLogic';

  // set by the template
  sprTitleBg!: Sprite;
  sprTitle!: RichText;
  labelExpiredTime!: RichText;
  sprMailState!: Sprite;
  sprRedPoint!: SceneNode;
  rewardNode!: SceneNode;

  mailData!: KyMaillData;
  callBack: OpenMail = () => {};
  readonly rewardItemNodeArr: MailAttachment[] = [];

  Init(mail: KyMaillData, list: KyTableViewUtils) {
    this.InitData(list.target as OpenMail, mail);
  }

  InitData(callBack: OpenMail, mail: KyMaillData) {
    this.callBack = callBack;
    this.mailData = mail;
    const isNew = mail.IsNotRead();
    const items = mail.rewardItem;
    this.sprTitleBg.frame = frame(isNew ? 'card-chosen' : 'card');
    this.labelExpiredTime.text = leftTimeText(mail.expired_time);
    this.sprTitle.text = mail.title;
    this.sprTitle.node.y = items.length > 0 ? TITLE_Y : 0;
    this.sprMailState.frame = frame(`zaderuve_mail_status_${isNew ? 'new' : 'open'}`);
    this.sprRedPoint.active = isNew || mail.IsNotAttack();
    this.rewardNode.active = items.length > 0;
    const slots = slotsFor(this.rewardItemNodeArr, items.length, () => MailAttachment.addTo(this.rewardNode));
    for (const [place, slot] of slots.entries()) slot.show(items[place], !mail.IsNotAttack());
  }

  OnClickMail() {
    this.callBack(this.mailData);
  }
}
