import { Button, Component, type RichText, type SceneNode } from '../../engine/index.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import type { Notice } from '../data/Tables.ts';
import { rowsOf } from '../widgets/KyUICommonNoticeLogic.ts';
import type { TableView } from '../widgets/TableView.ts';

/** An announcement in the list. A tap opens or closes its text. */
export class TAnnouncementCell extends Component {
  static override readonly className: string = 'TAnnouncementCell';

  readonly minHeight = 96;
  readonly maxHeight = 290;
  /** Maximum length of a line of the text, in Chinese characters. */
  readonly strMaxLength = 20;

  // set by the template
  titleLabel!: RichText;
  cellBg!: SceneNode;
  /** Holds the text. Visible while the cell is open. */
  moreNode!: SceneNode;
  /** Tells players that a tap opens the text. Hidden while the cell is open, and if there is no text. */
  moreShowNode!: SceneNode;
  tableView!: TableView;

  noticeDataText = '';

  override onLoad() {
    const button = this.cellBg.addComponent(new Button());
    button.isToggle = true;
    button.onClick(() => this.OnTouchCell());
  }

  /** Shows an announcement. Its title or text can be missing. */
  InitCellInfo({ title = '', text = '' }: Partial<Notice>) {
    this.titleLabel.text = `<b>${title}</b>`;
    this.noticeDataText = text;
    this.moreShowNode.active = text !== '' && !this.moreNode.active;
    this.tableView.ResetItemData(rowsOf(text, this.strMaxLength));
  }

  OnTouchCell() {
    if (this.noticeDataText === '') return;
    const opens = !this.moreNode.active;
    this.moreNode.active = opens;
    this.moreShowNode.active = !opens;
    this.cellBg.height = opens ? this.maxHeight : this.minHeight;
    this.node.height = this.cellBg.height;
    sendEvent(DuDoreingEvent.EVENT_REFRESH_ANNCOUCEMENT_LIST_POS);
  }
}
