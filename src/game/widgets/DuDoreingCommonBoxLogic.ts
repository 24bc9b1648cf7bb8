import { type Button, bold, type Label, type RichText } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingCommonTips } from './DuDoreingCommonTips.ts';
import type { WindowFrame } from './frames/index.ts';
import { KyCommonMessageBoxInfo } from './KyCommonMessageBoxInfo.ts';

type Callback = (() => void) | null;

export type MessageBoxData = readonly [
  text: string,
  kind?: KyCommonMessageBoxInfo | null,
  delay?: number | null,
  okCallback?: Callback,
  cancelCallback?: Callback,
  okLabel?: string | null,
  cancelLabel?: string | null,
];

/** If the OK button has this label, the box also gets a close button. */
const EXIT_ROOM = '退出房间';

/** Space above and below the text, and below the buttons. */
const MARGIN = 24;
const MIN_TEXT_HEIGHT = 80;
const COUNTDOWN_HEIGHT = 48;
const BUTTONS_HEIGHT = 72;

/** The game's only message box. A new message replaces the current one. */
export class DuDoreingCommonBoxLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingCommonBoxLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_COMMONBOX;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_MSGBOX;

  // set by the template
  frame!: WindowFrame;
  labelTextContent!: RichText;
  menuOK!: Button;
  okBtnLabel!: RichText;
  menuCancel!: Button;
  cancelBtnLabel!: RichText;
  menuClose!: Button;
  labelLeftTime!: Label;
  /** Horizontal position of the OK button if there is also a cancel button. A single OK button is in the middle. */
  okButtonX = 0;

  funcSureCallBack: Callback = null;
  funcCancelCallBack: Callback = null;
  nLeftTime = 0;
  exitRoomBattleFlag = false;
  #messageCount = 0;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.HandleExitWorld);
    this.hear(KyEventType.EVENT_LOGIC_RECONNECT_START, this.HandleExitWorld);
  }

  /** Shows a message. If `data` is only a text, the box has one button, which closes it. */
  override InitUIData(data: MessageBoxData | string) {
    const [text, kind, delay, okCallback, cancelCallback, okLabel, cancelLabel] =
      typeof data === 'string' ? ([data] as MessageBoxData) : data;
    this.#messageCount++;
    this.exitRoomBattleFlag = okLabel === EXIT_ROOM;
    this.okBtnLabel.text = bold(okLabel || '确定');
    this.cancelBtnLabel.text = bold(cancelLabel || '取消');
    this.#showButtons(kind ?? KyCommonMessageBoxInfo.TYPE_SURE);
    this.funcSureCallBack = okCallback ?? null;
    this.funcCancelCallBack = cancelCallback ?? null;
    this.labelTextContent.text = bold(text);
    this.SetDelayTimeToRemove(delay ?? 0);
    this.#fit();
  }

  #showButtons(kind: KyCommonMessageBoxInfo) {
    const hasCancel = kind === KyCommonMessageBoxInfo.TYPE_SURE_CANCEL;
    const hasClose = kind === KyCommonMessageBoxInfo.TYPE_CANCEL;
    this.menuOK.node.active = !hasClose;
    this.menuOK.node.x = hasCancel ? this.okButtonX : 0;
    this.menuCancel.node.active = hasCancel;
    this.menuClose.node.active = hasClose || this.exitRoomBattleFlag;
  }

  #fit() {
    const { frame, labelTextContent, labelLeftTime } = this;
    const text = Math.max(labelTextContent.node.height, MIN_TEXT_HEIGHT);
    const leftTime = labelLeftTime.node.active ? COUNTDOWN_HEIGHT : 0;
    labelTextContent.node.y = 0 - MARGIN - text / 2;
    labelLeftTime.node.y = 0 - MARGIN - text - COUNTDOWN_HEIGHT / 2;
    const buttons = this.menuOK.node.active ? BUTTONS_HEIGHT + MARGIN : 0;
    frame.pageHeight = MARGIN + text + leftTime + MARGIN + buttons;
    DuDoreingCommonTips.MoveAboveBox(frame.height);
  }

  // countdown

  SetDelayTimeToRemove(delay: number) {
    this.unschedule(this.TickTime);
    this.labelLeftTime.node.active = delay > 0;
    if (delay <= 0) return;
    this.nLeftTime = delay;
    this.#showLeftTime();
    this.schedule(this.TickTime, 1);
  }

  TickTime = () => {
    this.nLeftTime = Math.max(this.nLeftTime - 1, 0);
    this.#showLeftTime();
    if (this.nLeftTime === 0) this.OnSureClick();
  };

  #showLeftTime() {
    this.labelLeftTime.text = `(${this.nLeftTime}秒后自动关闭)`;
  }

  // buttons

  OnSureClick() {
    this.PlayBtnClickEffect();
    this.#answer(this.funcSureCallBack);
  }

  OnCancelClick(_sender: unknown, customData: string) {
    this.PlayBtnClickEffect();
    if (customData === 'close' && this.exitRoomBattleFlag) this.close();
    else this.#answer(this.funcCancelCallBack);
  }

  #answer(callback: Callback) {
    const messageCount = this.#messageCount;
    this.funcSureCallBack = null;
    this.funcCancelCallBack = null;
    this.unschedule(this.TickTime);
    // the box is about to close, so toasts needn't appear above it any more
    DuDoreingCommonTips.MoveAboveBox(0);
    callback?.();
    // keep the box open if the callback has shown another message in it
    if (this.isValid && messageCount === this.#messageCount) this.close();
  }

  HandleExitWorld() {
    this.sendRemove();
  }

  /** Lets toasts appear in the middle of the screen again. */
  override onDisable() {
    super.onDisable();
    DuDoreingCommonTips.MoveAboveBox(0);
  }
}
