import type { PBPlayerItemInfo, PBPlayerMailInfo } from '../../network/schema/World.ts';
import { KyEmailState } from './KyEmailState.ts';

/** Returns the first number that isn't 0, or 0 if there is none. Used for sorting by several criteria. */
const firstDifference = (...differences: number[]) => differences.find((value) => value !== 0) ?? 0;

export class KyMaillData {
  readonly id: number;
  readonly sender_name: string;
  state: KyEmailState;
  readonly title: string;
  readonly content: string;
  // server times, in seconds
  readonly send_time: number;
  readonly expired_time: number;
  /** The attachments. */
  readonly rewardItem: PBPlayerItemInfo[];

  constructor(mail: PBPlayerMailInfo) {
    this.id = mail.id;
    this.sender_name = mail.sender_name;
    this.state = mail.state;
    this.title = mail.title;
    this.content = mail.content;
    this.send_time = mail.send_time;
    this.expired_time = mail.expired_time;
    this.rewardItem = mail.attachs;
  }

  IsNotRead() {
    return this.state === KyEmailState.STATE_NEW;
  }

  /** True if there are attachments to claim. */
  IsNotAttack() {
    return this.rewardItem.length > 0 && this.state !== KyEmailState.STATE_ATTACHED;
  }

  /** True if the mail is read and has nothing left to claim. */
  IsCanDelete() {
    const { STATE_READ, STATE_ATTACHED } = KyEmailState;
    return this.state === (this.rewardItem.length > 0 ? STATE_ATTACHED : STATE_READ);
  }

  /**
   * Compares mails for sorting. Mails with unclaimed attachments come first, then unread, read and claimed mails. Each
   * of these groups begins with the latest mail.
   */
  Compare(another: KyMaillData) {
    return firstDifference(
      Number(another.IsNotAttack()) - Number(this.IsNotAttack()),
      this.state - another.state,
      Number(another.rewardItem.length > 0) - Number(this.rewardItem.length > 0),
      another.send_time - this.send_time,
      another.id - this.id,
    );
  }
}
