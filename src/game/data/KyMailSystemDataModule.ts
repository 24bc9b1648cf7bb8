import { KyDataBasicModule } from '../../framework/data/KyDataBasicModule.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { PBPlayerMailInfo } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { KyEmailState } from './KyEmailState.ts';
import { KyMaillData } from './KyMaillData.ts';

/** The player's mails, always sorted as the mailbox shows them. */
export class KyMailSystemDataModule extends KyDataBasicModule {
  static override readonly className: string = 'KyMailSystemDataModule';

  mailArr: KyMaillData[] = [];

  /** Stores mails from the server: the complete list at a login, and only new mails later. */
  SetAllMailData(mainItemArr: PBPlayerMailInfo[], isLogin: boolean) {
    if (isLogin) this.mailArr = [];
    this.mailArr.push(...mainItemArr.map((mail) => new KyMaillData(mail)));
    this.SortAllMailData();
  }

  SortAllMailData() {
    this.mailArr.sort((one, other) => one.Compare(other));
  }

  GetMailDataArr() {
    return this.mailArr;
  }

  HadNoReadMail() {
    return this.mailArr.some((mail) => mail.IsNotRead());
  }

  HadNoReadAttack() {
    return this.mailArr.some((mail) => mail.IsNotAttack());
  }

  HandleChangeToRead(nMailID: number) {
    const mail = this.mailArr.find(({ id }) => id === nMailID);
    if (mail?.IsNotRead()) mail.state = KyEmailState.STATE_READ;
    else if (mail) KyGameUtils.FishError('Ky', `the mail ${nMailID} was already read`);
    this.#tell();
  }

  /** Marks the attachments of a mail as claimed. If `nMailID` is 0, marks the attachments of all mails. */
  HandleMailAttack(nMailID: number) {
    const waiting = this.mailArr.filter((mail) => mail.IsNotAttack());
    const claimed = nMailID === 0 ? waiting : waiting.filter(({ id }) => id === nMailID).slice(0, 1);
    for (const mail of claimed) mail.state = KyEmailState.STATE_ATTACHED;
    this.#tell();
  }

  /** Deletes a mail. With 0, deletes all mails that are read and have nothing left to claim. */
  HandleMailDelete(nMailID: number) {
    const goes = (mail: KyMaillData) => (nMailID === 0 ? mail.IsCanDelete() : mail.id === nMailID);
    if (this.mailArr.some((mail) => goes(mail) && !mail.IsCanDelete())) {
      KyGameUtils.FishError('Ky', `deletes the mail ${nMailID}, which is unread or unclaimed`);
    }
    this.mailArr.splice(0, this.mailArr.length, ...this.mailArr.filter((mail) => !goes(mail)));
    this.#tell();
  }

  #tell() {
    this.SortAllMailData();
    sendEvent(DuDoreingEvent.EVENT_UI_HANDLE_MAIL_DATA_CHANGED);
  }
}
