import { type Button, CLOSING_MARK, type RichText, type SceneNode } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBCsGameNewAnnouncementBroadMsg, PBSysAnnouncementItem } from '../../network/schema/World.ts';
import { sendEvent } from '../core/sendEvent.ts';
import type { WindowFrame } from './frames/index.ts';
import type { TableView } from './TableView.ts';

/** An announcement of the server, or the user agreement, which has only a title and a text. */
export type Announcement = Partial<PBSysAnnouncementItem>;

/** Maximum length of a row, in Chinese characters. Latin letters and digits count half. */
const strMaxLength = 21;

const MARGIN = 24;
const BUTTON_HEIGHT = 72;
const MIN_TEXT_HEIGHT = 210;
/** Minimum space above and below the text, in total. */
const SPACE_AROUND_TEXT = 600;

/** Splits a text into rows of at most `length` Chinese characters. */
export function rowsOf(text: string, length = strMaxLength): string[] {
  return text.split('\r\n').flatMap((line) => {
    const rows: string[] = [];
    let rest = line;
    for (;;) {
      let [, end] = KyGameUtils.strlen(rest, 2 * length);
      if (end < 0) return [...rows, rest];
      if (CLOSING_MARK.test(rest.slice(end))) end--;
      // don't cut an emoji in half: it takes two characters of the string
      if (/[\udc00-\udfff]/.test(rest[end])) end--;
      rows.push(rest.slice(0, end));
      rest = rest.slice(end);
    }
  });
}

/** Shows an announcement or an agreement in a window. */
export class KyUICommonNoticeLogic extends KyUILogic {
  static override readonly className: string = 'KyUICommonNoticeLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_NOTICE;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_SERVER_ANNOUNCEMENT;

  // set by the template
  titleLabel!: RichText;
  tableView!: TableView;
  frame!: WindowFrame;
  /** A drawn line at the lower end of the text. Visible if the text is too long for the window. */
  cutLine!: SceneNode;
  closeBtn!: Button;

  noticeData: Announcement = {};

  /** `onLoad` would be too early for this listener. */
  override start() {
    this.hear(ZbNetCommond.CS_MSG_GAME_NEW_ANNOUNCEMENT, this.HandleWithdrawal);
  }

  /** Closes the notice when the server withdraws it. */
  HandleWithdrawal(_event: number, { item }: PBCsGameNewAnnouncementBroadMsg) {
    if (item?.status === 1 && item.id === this.noticeData.id) this.close();
  }

  override InitUIData([notice, bNotClose]: readonly [Announcement, boolean]) {
    this.noticeData = notice;
    this.CalculateText(notice.text ?? '');
    this.titleLabel.text = `<b>${notice.title ?? ''}</b>`;
    this.closeBtn.node.active = !bNotClose && !this.#isInForce();
  }

  /** Shows the close button when the maintenance is over. */
  override KyOnUpdate() {
    const { end_time } = this.noticeData;
    if (this.closeBtn.node.active || end_time === undefined) return;
    this.closeBtn.node.active = KyTimeUtil.GetServerDateSeconds() > end_time;
  }

  #isInForce() {
    const { atype, write_time = 0, end_time = 0 } = this.noticeData;
    return atype === 0 && KyTimeUtil.CheckInServerTimeDuration(write_time, end_time);
  }

  CalculateText(text: string) {
    const rows = text === '' ? [] : rowsOf(text);
    this.#fit(rows.length * this.tableView.tableViewCell.cellSize.height);
    this.tableView.ResetItemData(rows);
  }

  #fit(textHeight: number) {
    const { frame, tableView } = this;
    const most = KyAppDefine.fixResolutionSize.height - SPACE_AROUND_TEXT;
    const height = Math.min(Math.max(textHeight, MIN_TEXT_HEIGHT), most);
    this.cutLine.active = textHeight > height;
    frame.pageHeight = MARGIN + height + MARGIN + BUTTON_HEIGHT + MARGIN;
    tableView.node.height = height;
    tableView.view.height = height;
    tableView.node.y = 0 - MARGIN - height / 2;
  }

  HandleClickEvent(_event: unknown, customData: string) {
    this.PlayBtnClickEffect();
    if (customData !== 'close') return;
    this.DelayHideView(() => {
      this.sendRemove();
      sendEvent(KyEventType.EVENT_SHOW_ANTHORIZED_BTN);
    });
  }
}
